/*
 * Builds one mesh from a figurine's pedestal and the parts on its joints, leaving out solids of
 * higher stars and repainting the rest for the star. All go through one MeshBuilder, and shade is
 * baked last.
 */
using System.Numerics;
using Quellmark.Game.Resources.Figurines;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Graphics.Meshes;

/// <summary>Cooks a recipe: pedestal, growth and trims of a star, all solids in one mesh.</summary>
public static class FigurineMesh
{
    public static MeshData Build(Figurine figurine, ItemRarity rarity, int star, Detail detail)
    {
        var builder = new MeshBuilder(detail);

        Add(Pedestals.For(figurine.Rank, rarity, star), Joint.Root, Matrix4x4.CreateScale((float)figurine.Size));

        var standing = figurine.Standing(star);

        foreach (var (joint, part) in figurine)
            Add(part, joint, standing);

        var mesh = builder.Build();

        // Shade needs the finished mesh, since solids darken one another; the cell grows with the
        // figurine's size.
        if (detail != Detail.Shadow)
            ModelLightmapData.ApplyLightmap(mesh, 0.04f * (float)figurine.Size);

        return mesh;

        void Add(Part part, Joint joint, Matrix4x4 place)
        {
            foreach (var solid in part.Solids.Where(solid => solid.FromStar <= star))
                builder.Add(solid with { Paint = AtStar(solid.Paint, star), Place = solid.Place * place }, joint);
        }
    }

    /// <summary>
    /// At star 3, Pride asks for a glow of at least 0.3: 0.1 becomes 0.3, 0.5 stays.
    /// </summary>
    private static Paint AtStar(Paint paint, int star) => (paint.Role, star) switch
    {
        (PaintRole.Trim, 2) => Paints.Silver,
        (PaintRole.Trim, 3) => Paints.Gold,
        (PaintRole.Pride, 3) => paint.Glowing(Math.Max(0.3, paint.Glow)),
        _ => paint,
    };
}
