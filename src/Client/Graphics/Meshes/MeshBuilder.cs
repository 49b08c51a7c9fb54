/*
 * Turns painted solids into the corners and triangles of a single mesh. Add first stores the
 * solid's placement, paint and joint in fields, then hands its shape to the matching method, which
 * lays down corners with Corner and connects them with Triangle or Quad. ColorFromBottomToTop runs
 * after that, because it needs the height of the whole solid. The lists grow over many calls of
 * Add, and Build copies them into a mesh at the end. As the current solid lives in fields, a
 * builder can work on only one solid at a time.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Meshes;

/// <summary>How finely round things are cut. On a software renderer corners cost more than pixels.</summary>
/// <param name="Sides">Sides of a round body of radius 1; smaller bodies get fewer.</param>
/// <param name="Curve">Into how many pieces a soft bend of a profile or path is divided.</param>
/// <param name="Fewest">Sides of the smallest beads.</param>
/// <param name="Smallest">Solids smaller than this are left out.</param>
public readonly record struct Detail(float Sides, int Curve, int Fewest, float Smallest = 0)
{
    /// <summary>For casting shadows.</summary>
    public static readonly Detail Shadow = new(8.4f, 1, 3, 0.115f);

    /// <summary>For pieces on the board, where corners are dear.</summary>
    public static readonly Detail Low = new(16.8f, 1, 4, 0.025f);

    /// <summary>For pieces on the board.</summary>
    public static readonly Detail Board = new(25, 1, 5);

    /// <summary>For a crowd that stands close to the player, where corners are dear. Their eyes are still round.</summary>
    public static readonly Detail Crowd = new(25, 2, 6);

    /// <summary>For portraits and whatever stands close to the player.</summary>
    public static readonly Detail Fine = new(50, 3, 9);
}

/// <summary>
/// Makes one mesh from many painted solids. Triangles turn their front to where their normals point, so a solid may
/// be mirrored at will.
/// </summary>
public sealed class MeshBuilder(Detail detail)
{
    /// <summary>
    /// The cosine of 50 degrees, about 0.64. Two pieces of a profile whose directions have a
    /// smaller dot product meet in a hard edge.
    /// </summary>
    private static readonly float edge = MathF.Cos(float.DegreesToRadians(50));

    private readonly List<Vertex> vertices = [];
    private readonly List<ushort> indices = [];

    // The solid that is being added.
    private Matrix4x4 place;
    /// <summary>
    /// The inverse transpose of the placement. Under uneven scaling the placement itself would tilt
    /// normals off their surface; this keeps them at right angles to it.
    /// </summary>
    private Matrix4x4 normalPlace;
    private Paint paint;
    private byte joint;
    /// <summary>
    /// Where the current solid's corners begin in the list; the colouring starts here and so leaves
    /// earlier solids alone.
    /// </summary>
    private int first;

    /// <summary>It may change from solid to solid.</summary>
    public Detail Detail { get; set; } = detail;

    /// <summary>Adds all solids of a part on one joint.</summary>
    public void Add(Part part, Joint joint = Joint.Root)
    {
        foreach (var solid in part.Solids)
            Add(solid, joint);
    }

    public void Add(PaintedSolid solid, Joint joint)
    {
        place = solid.Place;
        Matrix4x4.Invert(place, out var inverse);
        normalPlace = Matrix4x4.Transpose(inverse);
        paint = solid.Paint;
        this.joint = (byte)joint;
        first = vertices.Count;

        // Must come after the placement is set, since SizeOf measures the solid as placed. A solid
        // left out adds no corners, so there is nothing to colour either.
        if (Detail.Smallest > 0 && SizeOf(solid.Solid) < Detail.Smallest)
            return;

        switch (solid.Solid)
        {
            case Ball:
                AddBall();
                break;
            case Lathe lathe:
                AddLathe(lathe);
                break;
            case Tube tube:
                AddTube(tube);
                break;
            case Block block:
                AddBlock(block);
                break;
            case Plate plate:
                AddPlate(plate);
                break;
            case Cloth cloth:
                AddCloth(cloth);
                break;
        }

        // Corner leaves the colour unset, so this has to follow every shape.
        ColorFromBottomToTop();
    }

    // A triangle names its corners in 16 bits; one corner more, and it would join the wrong ones without a word.
    public MeshData Build() => vertices.Count <= ushort.MaxValue + 1
        ? new([.. vertices], [.. indices])
        : throw new InvalidOperationException($"A mesh has {vertices.Count} corners, more than its triangles can name.");

    private static Vector3 Around(float angle) => new(MathF.Cos(angle), 0, MathF.Sin(angle));

    /// <summary>How many sides a round body gets whose radius is this before it is placed.</summary>
    private int Sides(float radius)
    {
        // The first and third rows of the matrix are where the X and Z axes end up, so their
        // lengths are the scaling across a body that stands on Y. The larger one counts, so that a
        // flattened body is still round enough along its wide side.
        float widest = MathF.Max(
            new Vector3(place.M11, place.M12, place.M13).Length(), new Vector3(place.M31, place.M32, place.M33).Length());
        // The square root lets sides fall more slowly than size. With Board, a placed radius of 1
        // gets 25 sides and 0.25 gets 13; 0.01 would get about 3 and is raised to 5.
        return Math.Max(Detail.Fewest, (int)(Detail.Sides * MathF.Sqrt(radius * widest) + 0.5f));
    }

    /// <summary>The second longest side of the box around a solid, roughly: a thin rod is small, a thin disc is not.</summary>
    private float SizeOf(Solid solid)
    {
        // Half the extent along each axis before placing. A closed tube is taken as a ring about
        // the origin, so the distance of its first point serves for all axes; shapes not named
        // here count as reaching 1 each way.
        var half = solid switch
        {
            Lathe { Profile: var profile } => Upright(profile.Max(static point => point.X), profile[^1].Y - profile[0].Y),
            Tube { IsClosed: true } tube => new Vector3(tube.Path[0].Length()),
            Tube tube => Upright(tube.Radii.Max(), (tube.Path[^1] - tube.Path[0]).Length()),
            Block block => block.Half,
            _ => Vector3.One,
        };
        float x = Row(place.M11, place.M12, place.M13) * half.X;
        float y = Row(place.M21, place.M22, place.M23) * half.Y;
        float z = Row(place.M31, place.M32, place.M33) * half.Z;
        // Twice the middle one of the three. Halves of 0.01, 1 and 0.01 (a rod) give 0.02, which
        // Low leaves out; 1, 0.01 and 1 (a disc) give 2, which stays.
        return 2 * MathF.Max(MathF.Min(x, y), MathF.Min(MathF.Max(x, y), z));

        static Vector3 Upright(float radius, float height) => new(radius, height / 2, radius);

        static float Row(float x, float y, float z) => new Vector3(x, y, z).Length();
    }

    // Most meshes are cooked in the first seconds of a program; these two do most of it, and cannot wait until the
    // compiler has noticed.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private int Corner(Vector3 position, Vector3 normal)
    {
        // Openness starts fully open; only a later baking of shade lowers it. Position is stored
        // as placed, so whatever reads it back works in the space of the whole mesh.
        var vertex = new Vertex
        {
            Position = Vector3.Transform(position, place), Joint = joint, Openness = 255, Glow = (byte)(paint.Glow * 255),
            Livery = paint.Role == PaintRole.Livery ? byte.MaxValue : byte.MinValue,
        };
        // Normalised after the transform, because scaling changes the length; callers may
        // therefore pass normals of any length but zero.
        vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(normal, normalPlace));
        vertices.Add(vertex);
        return vertices.Count - 1;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Triangle(int a, int b, int c)
    {
        var (at, bt, ct) = (vertices[a], vertices[b], vertices[c]);
        var across = Vector3.Cross(bt.Position - at.Position, ct.Position - at.Position);

        // The cross product is as long as twice the triangle's area. Where a ring shrinks to a
        // point on the axis, corners coincide and the triangle vanishes here, so callers need not
        // treat tips apart.
        if (across.LengthSquared() < 1e-14f)
            return;

        // The world is left-handed: seen from the front, the corners run against the clock when this is negative.
        bool isBack = Vector3.Dot(across, at.Normal + bt.Normal + ct.Normal) > 0;
        // The 16-bit casts would wrap silently beyond 65536 corners; Build refuses such a mesh
        // before it can be used.
        indices.Add((ushort)a);
        indices.Add((ushort)(isBack ? c : b));
        indices.Add((ushort)(isBack ? b : c));
    }

    /// <summary>
    /// The corners must follow one another around the rim, in either direction: the cut runs from a
    /// to c, and Triangle settles which way each half faces.
    /// </summary>
    private void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    private void AddBall()
    {
        // Board at scale 1 gives 22 sides and 11 rings, so ten circles of 22 corners and two
        // poles, 222 in all. At least two rings keep one circle between the poles.
        int sides = Sides(0.8f), rings = Math.Max(2, sides / 2);
        int below = Corner(-Vector3.UnitY, -Vector3.UnitY), before = 0;

        for (int ring = 1; ring < rings; ring++)
        {
            // SinCos gives the sine first, hence radius, then height. The height is subtracted
            // below, so circles climb from the lower pole to the upper one.
            var (radius, height) = MathF.SinCos(ring * MathF.PI / rings);
            int start = vertices.Count;

            for (int side = 0; side < sides; side++)
            {
                var point = Around(side * MathF.Tau / sides) * radius - Vector3.UnitY * height;
                // On a ball of radius 1 about the origin a point is its own normal.
                Corner(point, point);
            }

            for (int side = 0; side < sides; side++)
            {
                int next = (side + 1) % sides;

                if (ring == 1)
                    Triangle(below, start + side, start + next);
                else
                    Quad(before + side, before + next, start + next, start + side);
            }

            before = start;
        }

        int above = Corner(Vector3.UnitY, Vector3.UnitY);

        for (int side = 0; side < sides; side++)
            Triangle(above, before + side, before + (side + 1) % sides);
    }

    private void AddLathe(Lathe lathe)
    {
        float widest = 0;
        foreach (var point in lathe.Profile)
            widest = MathF.Max(widest, point.X);

        // A lathe that names its sides keeps that number at any detail and is lit as flat faces;
        // otherwise the widest point of the profile decides.
        int sides = lathe.Sides > 0 ? lathe.Sides : Sides(widest);

        // Each fold needs enough corners to show its wave: with a Curve of 2, eight folds ask for
        // at least 24 sides.
        if (lathe.Folds > 0)
            sides = Math.Max(sides, lathe.Folds * (Detail.Curve + 1));

        // Each run gets corners of its own, even where it touches the next, so normals are not
        // shared across a hard edge. The two zeros only fill up the four numbers that Refine works
        // on, as tubes need them all.
        foreach (var run in SmoothRuns(Closed(lathe.Profile)))
        {
            if (lathe.Sides > 0)
                AddFlatSides(run, sides);
            else
                AddRound(Refine(run.ConvertAll(static point => new Vector4(point, 0, 0))), sides, lathe);
        }
    }

    private void AddRound(List<Vector4> curve, int sides, Lathe lathe)
    {
        int before = -1;

        for (int i = 0; i < curve.Count; i++)
        {
            // The direction is taken from the neighbours on both sides, or from the one there is
            // at an end. Turned a quarter, it points outwards as long as the profile runs from
            // bottom to top: straight up (0, 1) becomes (1, 0).
            var along = curve[Math.Min(i + 1, curve.Count - 1)] - curve[Math.Max(i - 1, 0)];
            var normal = Vector2.Normalize(new Vector2(along.Y, -along.X));
            int start = vertices.Count;

            for (int side = 0; side < sides; side++)
            {
                float angle = side * MathF.Tau / sides;
                var outwards = Around(angle);
                float fold = 1 + lathe.FoldDepth * MathF.Sin(angle * lathe.Folds);
                // How fast the fold factor changes with the angle. It tilts the normal sideways,
                // against the rise of the wave; without folds it is 0 and the normal points
                // straight out.
                float slope = lathe.FoldDepth * lathe.Folds * MathF.Cos(angle * lathe.Folds);
                var lean = outwards * fold + Around(angle - MathF.PI / 2) * slope;
                var facing = Vector3.Normalize(lean) * normal.X + Vector3.UnitY * normal.Y;
                Corner(outwards * (curve[i].X * fold) + Vector3.UnitY * curve[i].Y, facing);
            }

            // The first ring has none below it to be joined to.
            for (int side = 0; before >= 0 && side < sides; side++)
                Quad(before + side, before + (side + 1) % sides, start + (side + 1) % sides, start + side);

            before = start;
        }
    }

    private void AddFlatSides(List<Vector2> curve, int sides)
    {
        for (int i = 0; i + 1 < curve.Count; i++)
        {
            var along = curve[i + 1] - curve[i];
            // The middle of a flat side lies nearer to the axis than its corners, by the cosine of
            // half its angle: about 0.71 for four sides. The run of the slope shrinks as much, and
            // the normal must allow for it.
            var normal = Vector2.Normalize(new Vector2(along.Y, -along.X * MathF.Cos(MathF.PI / sides)));

            for (int side = 0; side < sides; side++)
            {
                Vector3 left = Around(side * MathF.Tau / sides), right = Around((side + 1) * MathF.Tau / sides);
                var facing = Vector3.Normalize(left + right) * normal.X + Vector3.UnitY * normal.Y;
                // Four corners for each face alone, all with one normal; shared corners would blur
                // the edges between the faces.
                int start = Corner(left * curve[i].X + Vector3.UnitY * curve[i].Y, facing);
                Corner(right * curve[i].X + Vector3.UnitY * curve[i].Y, facing);
                Corner(right * curve[i + 1].X + Vector3.UnitY * curve[i + 1].Y, facing);
                Corner(left * curve[i + 1].X + Vector3.UnitY * curve[i + 1].Y, facing);
                Quad(start, start + 1, start + 2, start + 3);
            }
        }
    }

    /// <summary>Adds the flat ends that a profile leaves open.</summary>
    private static List<Vector2> Closed(Vector2[] profile)
    {
        // A copy, so that the recipe's own profile stays as it is. A wall from (0.5, 0) to (0.5,
        // 1) gains (0, 0) and (0, 1), and its right angles then cut it into floor, wall and lid.
        var closed = new List<Vector2>(profile);

        if (profile[0].X > 0.001f)
            closed.Insert(0, new Vector2(0, profile[0].Y));
        if (profile[^1].X > 0.001f)
            closed.Add(new Vector2(0, profile[^1].Y));

        return closed;
    }

    /// <summary>Cuts a profile at its edges, so that each side of an edge is lit by itself.</summary>
    private static IEnumerable<List<Vector2>> SmoothRuns(List<Vector2> profile)
    {
        var run = new List<Vector2> { profile[0] };

        for (int i = 1; i < profile.Count; i++)
        {
            run.Add(profile[i]);

            if (i + 1 < profile.Count
                && Vector2.Dot(Vector2.Normalize(profile[i] - profile[i - 1]), Vector2.Normalize(profile[i + 1] - profile[i])) < edge)
            {
                yield return run;
                // The point at the edge ends one run and begins the next, so that no gap opens
                // between them.
                run = [profile[i]];
            }
        }

        yield return run;
    }

    /// <summary>Puts more points on the soft curve that runs through those given.</summary>
    private List<Vector4> Refine(List<Vector4> curve, bool isClosed = false)
    {
        // Two points make a straight line, and a Curve of 1 asks for no points between; both go
        // back unchanged.
        if (Detail.Curve == 1 || curve.Count < 3)
            return curve;

        var refined = new List<Vector4>();

        // An open curve has one piece fewer than points and gets its last point afterwards: 3
        // points at a Curve of 2 become 5. A closed one also has the piece from the last point
        // back to the first, and becomes 6.
        for (int i = 0; i < curve.Count - (isClosed ? 0 : 1); i++)
        {
            float length = (Point(i + 1) - Point(i)).Length();
            // Headings are scaled by the length of the piece, so that short pieces do not
            // overshoot into loops.
            Vector4 leave = Heading(i) * length, arrive = Heading(i + 1) * length;

            for (int step = 0; step < Detail.Curve; step++)
            {
                float t = (float)step / Detail.Curve, s = 1 - t;
                // A cubic Hermite curve: it passes through the given points and leaves and arrives
                // along the headings. At t = 0.5 it is the midpoint plus an eighth of the
                // difference between leave and arrive.
                refined.Add(s * s * (1 + 2 * t) * Point(i) + t * t * (1 + 2 * s) * Point(i + 1) + t * s * (s * leave - t * arrive));
            }
        }

        if (!isClosed)
            refined.Add(curve[^1]);

        return refined;

        Vector4 Point(int i) => isClosed ? curve[(i + curve.Count) % curve.Count] : curve[Math.Clamp(i, 0, curve.Count - 1)];

        // The nearer neighbour says more about where the curve is heading.
        Vector4 Heading(int i)
        {
            Vector4 before = Point(i) - Point(i - 1), after = Point(i + 1) - Point(i);
            float a = before.Length(), b = after.Length();
            // With 1 before and 3 after, the way in counts 3/4 and the way out 1/4. At the ends of
            // an open curve Point repeats the end, one length is 0, and the other side alone
            // decides.
            return a == 0 ? after / b : b == 0 ? before / a : (before / a * b + after / b * a) / (a + b);
        }
    }

    private void AddTube(Tube tube)
    {
        // The radius travels as the fourth number, so thickness is smoothed together with the
        // path.
        var curve = Refine([.. tube.Path.Zip(tube.Radii, static (point, radius) => new Vector4(point, radius))], tube.IsClosed);
        Vector3[] path = [.. curve.Select(static point => new Vector3(point.X, point.Y, point.Z))];
        int sides = Sides(tube.Radii.Max());
        var along = Direction(0);
        // Any direction across the path will do to start with, but the helper axis must not run
        // along the path, or the cross product vanishes. Within about 26 degrees of upright, X
        // takes the place of Y.
        var across = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        int firstRing = vertices.Count, before = -1;

        for (int i = 0; i < path.Length; i++)
        {
            // Carrying the frame along keeps the hose from twisting.
            along = Direction(i);
            // Takes the part along the new direction out of the previous ring's axis. Side 0 thus
            // stays close to side 0 of the ring before, which Join relies on when it pairs sides
            // by number.
            across = Vector3.Normalize(across - along * Vector3.Dot(across, along));
            var up = Vector3.Cross(along, across);
            int start = vertices.Count;

            for (int side = 0; side < sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
                var normal = across * cos + up * sin;
                Corner(path[i] + normal * curve[i].W, normal);
            }

            if (before >= 0)
                Join(before, start);

            before = start;
        }

        // A closed tube joins its last ring to its first and has no ends to cap.
        if (tube.IsClosed)
        {
            Join(before, firstRing);
            return;
        }

        Cap(firstRing, path[0], -Direction(0), tube.Radii[0]);
        // After the loop, before is the last ring and along is still the direction at its end.
        Cap(before, path[^1], along, tube.Radii[^1]);

        Vector3 Direction(int i)
        {
            int last = path.Length - 1;
            return tube.IsClosed
                ? Vector3.Normalize(path[(i + 1) % path.Length] - path[(i + last) % path.Length])
                : Vector3.Normalize(path[Math.Min(i + 1, last)] - path[Math.Max(i - 1, 0)]);
        }

        void Join(int from, int to)
        {
            for (int side = 0; side < sides; side++)
                Quad(from + side, from + (side + 1) % sides, to + (side + 1) % sides, to + side);
        }

        // A low dome: nothing that a toymaker sands has a sharp end.
        void Cap(int ring, Vector3 middle, Vector3 outwards, float radius)
        {
            // An end this thin already looks like a point.
            if (radius < 0.002f)
                return;

            // The dome rises 0.4 of the radius and uses the ring's own corners, so the light runs
            // on smoothly from the wall to the end.
            int top = Corner(middle + outwards * (radius * 0.4f), outwards);

            for (int side = 0; side < sides; side++)
                Triangle(top, ring + side, ring + (side + 1) % sides);
        }
    }

    private void AddBlock(Block block)
    {
        // The box that remains when the rounding is taken off each side. With Half 1 and Round 0.1
        // it reaches 0.9.
        var inner = block.Half - new Vector3(block.Round);
        // Four steps give each face a flat middle and a narrow rim for the rounding. Coarse detail
        // such as Shadow makes do with the four outermost corners.
        ReadOnlySpan<float> steps = Detail.Sides < 10 ? [-1, 1] : [-1, -0.999f, 0.999f, 1];

        for (int axis = 0; axis < 3; axis++)
        {
            for (int side = -1; side <= 1; side += 2)
            {
                int start = vertices.Count;

                foreach (float v in steps)
                {
                    foreach (float u in steps)
                    {
                        // A corner of the grid is pushed out from the inner box, which rounds the edges off.
                        var cube = axis switch { 0 => new Vector3(side, u, v), 1 => new Vector3(u, side, v), _ => new Vector3(u, v, side) };
                        // Only coordinates of exactly 1 or -1 count here. A step of 0.999 is
                        // ignored, so the middle of a face gets a normal straight out, while the
                        // rim leans towards its neighbours.
                        var outwards = Vector3.Normalize(new Vector3(Rounded(cube.X), Rounded(cube.Y), Rounded(cube.Z)));
                        // Times ten and clamped, 0.999 and 1 land on the same corner of the inner
                        // box and differ only in their push. With Half 1 and Round 0.1 the flat
                        // face lies at 1, the block's corner at about 0.958 on each axis.
                        Corner(inner * Vector3.Clamp(cube * 10, -Vector3.One, Vector3.One) + outwards * block.Round, outwards);
                    }
                }

                for (int v = 0; v + 1 < steps.Length; v++)
                {
                    for (int u = 0; u + 1 < steps.Length; u++)
                    {
                        int corner = start + v * steps.Length + u;
                        Quad(corner, corner + 1, corner + 1 + steps.Length, corner + steps.Length);
                    }
                }
            }
        }

        static float Rounded(float value) => MathF.Abs(value) >= 1 ? value : 0;
    }

    private void AddPlate(Plate plate)
    {
        var outline = plate.Outline;
        float area = 0;

        for (int i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            // Sums up to twice the outline's area, positive when the corners run against the
            // clock.
            area += a.X * b.Y - a.Y * b.X;
        }

        // Both Triangulation and the outward normals of Side need corners against the clock, so an
        // outline that runs the other way is turned round first.
        if (area < 0)
            outline = [.. outline.Reverse()];

        // A bevel of 0.03 at most, less on thin plates: a thickness of 0.1 gives 0.0225, so some
        // upright wall is left between front and back.
        float half = plate.Thickness / 2, round = MathF.Min(half * 0.45f, 0.03f);
        var inner = new Vector2[outline.Length];

        for (int i = 0; i < outline.Length; i++)
        {
            var (before, after) = (Side(i + outline.Length - 1), Side(i));
            var middle = before + after;
            // Moves each corner in so that both of its sides shift by round. At a right angle
            // middle is (1, 1), the divisor 1 and the shift round on each axis. The floor of 0.4
            // keeps very sharp corners from shooting far inwards.
            inner[i] = outline[i] - middle * (round / MathF.Max(0.4f, 0.5f * middle.LengthSquared()));
        }

        // The numbers found for the outline fit the inner one too, as it has the same corners in
        // the same order.
        var triangles = Triangulation.Of(outline);

        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            int start = vertices.Count;

            foreach (var point in inner)
                Corner(new Vector3(point, half * side), new Vector3(0, 0, side));

            foreach (var (a, b, c) in triangles)
                Triangle(start + a, start + b, start + c);
        }

        for (int i = 0; i < outline.Length; i++)
        {
            int next = (i + 1) % outline.Length;
            var facing = new Vector3(Side(i), 0);
            Vector3 left = Soft(i, i + outline.Length - 1), right = Soft(next, next);
            // Eight corners make a strip over this side of the outline, from front to back: bevel,
            // wall, bevel. The half-weighted outward part leans the bevel's normals between face
            // and wall.
            int start = Corner(new Vector3(inner[i], half), Vector3.UnitZ + left * 0.5f);
            Corner(new Vector3(inner[next], half), Vector3.UnitZ + right * 0.5f);
            Corner(new Vector3(outline[next], half - round), right);
            Corner(new Vector3(outline[i], half - round), left);
            Corner(new Vector3(outline[next], round - half), right);
            Corner(new Vector3(outline[i], round - half), left);
            Corner(new Vector3(inner[next], -half), right * 0.5f - Vector3.UnitZ);
            Corner(new Vector3(inner[i], -half), left * 0.5f - Vector3.UnitZ);
            Quad(start, start + 1, start + 2, start + 3);
            Quad(start + 3, start + 2, start + 4, start + 5);
            Quad(start + 5, start + 4, start + 6, start + 7);

            // Curves of many points stay smooth; true corners keep their edge.
            Vector3 Soft(int corner, int other)
            {
                var neighbour = Side(other);
                // Above 0.7, a bend of less than about 46 degrees, both sides use the mean of
                // their normals and the light flows round the corner.
                return Vector2.Dot(neighbour, new Vector2(facing.X, facing.Y)) > 0.7f
                    ? Vector3.Normalize(facing + new Vector3(neighbour, 0))
                    : facing;
            }
        }

        Vector2 Side(int i)
        {
            // The direction turned a quarter clockwise, which points out of an outline that runs
            // against the clock. Callers may pass numbers past the end; they wrap round.
            var along = Vector2.Normalize(outline[(i + 1) % outline.Length] - outline[i % outline.Length]);
            return new Vector2(along.Y, -along.X);
        }
    }

    private void AddCloth(Cloth cloth)
    {
        const float Half = 0.005f;
        var rows = cloth.Rows;
        // The first row sets the width for all; a shorter row further on would be read past its
        // end.
        int width = rows[0].Length;

        foreach (int side in (ReadOnlySpan<int>)(cloth.HasBack ? [1, -1] : [1]))
        {
            int start = vertices.Count;

            for (int row = 0; row < rows.Length; row++)
            {
                for (int i = 0; i < width; i++)
                {
                    // Differences between the neighbours in the row and between rows give two
                    // directions in the cloth; at a border the corner itself stands in for the
                    // missing neighbour.
                    var across = rows[row][Math.Min(i + 1, width - 1)] - rows[row][Math.Max(i - 1, 0)];
                    var along = rows[Math.Min(row + 1, rows.Length - 1)][i] - rows[Math.Max(row - 1, 0)][i];
                    var normal = Vector3.Cross(across, along);
                    // Where points gather in one spot the cross product vanishes, and normalising
                    // it would yield no direction at all; Z is used there.
                    normal = normal.LengthSquared() < 1e-12f ? Vector3.UnitZ : Vector3.Normalize(normal) * side;
                    // Front and back are pushed apart along their normals, 0.01 in all before
                    // placing, so that they do not lie in the same plane.
                    Corner(rows[row][i] + normal * Half, normal);
                }
            }

            for (int row = 0; row + 1 < rows.Length; row++)
            {
                for (int i = 0; i + 1 < width; i++)
                {
                    int corner = start + row * width + i;
                    Quad(corner, corner + 1, corner + 1 + width, corner + width);
                }
            }
        }
    }

    private void ColorFromBottomToTop()
    {
        // The span looks straight into the list's storage, so colours are written in place.
        // Nothing may be added to the list while it is in use.
        var added = CollectionsMarshal.AsSpan(vertices)[first..];
        var (color, top) = (paint.Color, paint.TopColor);
        float low = float.MaxValue, high = float.MinValue;

        foreach (ref var vertex in added)
            (low, high) = (MathF.Min(low, vertex.Position.Y), MathF.Max(high, vertex.Position.Y));

        // Height is measured after placing, so the blend runs upwards in the mesh even for a
        // tilted solid. Between 0.2 and 0.6, a corner at 0.5 takes 3/4 of the top colour. The tiny
        // minimum keeps a level solid from dividing by zero; it gets the lower colour.
        foreach (ref var vertex in added)
            vertex.SetColor(Vector3.Lerp(color, top, (vertex.Position.Y - low) / MathF.Max(high - low, 1e-6f)), paint.Gloss);
    }
}
