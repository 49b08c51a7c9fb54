using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Menu;

/// <summary>Somebody on the podium of a <see cref="Gathering"/>.</summary>
/// <param name="Name">Stands on a tag at his feet, unless it is empty.</param>
public readonly record struct Guest(string Id, int Avatar, string Name = "");

/// <summary>
/// Players on a podium in the player's arena, each as the figurine of his portrait. The first stands in the middle; who comes
/// drops in from above.
/// </summary>
public sealed class Gathering : Element
{
    private const float PodiumScale = 3.1f, PodiumHeight = 0.46f, Tall = 1.75f;
    private const int LongestTag = 11;

    /// <summary>From the middle of a figurine to where the next could stand, and what one who is alone has to both sides.</summary>
    private const float Elbows = 0.85f, Alone = 1.6f;

    /// <summary>From the eye to the front row.</summary>
    private const float Distance = 12;

    // A row in front, and one behind that looks through its gaps.
    private static readonly Vector3[] places =
    [
        new(0, 0, -1.5f), new(1.3f, 0, -1.1f), new(-1.3f, 0, -1.1f), new(2.3f, 0, -0.1f), new(-2.3f, 0, -0.1f),
        new(0.72f, 0, 0.7f), new(-0.72f, 0, 0.7f), new(1.95f, 0, 1.4f),
    ];

    private readonly Diorama diorama = new(World.Current) { Width = Length.Fill, Height = Length.Fill };
    private readonly Layer edge = new("Edge") { Box = Theme.PictureEdge, BlocksPointer = false, Visible = false };
    private readonly Stander?[] standing = new Stander?[places.Length];
    private readonly Func<IEnumerable<Guest>> guests;
    private int? arena;
    private float wide, aside, reach = Alone;

    /// <param name="guests">Asked a few times a second; those for whom there is no room are left out.</param>
    public Gathering(Func<IEnumerable<Guest>> guests)
    {
        this.guests = guests;
        (Name, Width) = ("Gathering", Length.Fill);
        Habits.Add(new Repeating(Follow, period: 0.25f));
        Add(diorama);
        Add(edge);

        diorama.Stage.IsClear = false;
        diorama.Stage.ShadowBox = _ => (Company.Middle + new Vector3(-4, -0.3f, -4), Company.Middle + new Vector3(4, 4, 4));
        diorama.AddPodium(Company.Middle, PodiumScale);
    }

    public static Guest Me => VNPlayersManager.PlayerMe is { } me ? new(me.Id, me.AvatarIdEquipped) : new("", 0);

    /// <summary>A picture with an edge, and not the upper end of a page.</summary>
    public bool IsFramed
    {
        get => edge.Visible;
        set => (edge.Visible, diorama.Radius) = (value, value ? Theme.PictureEdge.Radius : 0);
    }

    /// <summary>Lets one of them show off, or all.</summary>
    public void Cheer(string? playerId = null)
    {
        if (!IsShown)
            return;

        Follow();

        foreach (var place in standing)
        {
            if (place is var (who, view, _) && (playerId ?? who.Id) == who.Id)
                view.Animator.CrossFade(view.Model?.Recipe.Rank == Rank.King ? "KingBuff" : "Perform", 0.2f);
        }
    }

    /// <summary>The eye is near to one or two, steps back as the podium fills, and keeps them in its middle.</summary>
    protected override void Update(float seconds)
    {
        int last = Array.FindLastIndex(standing, place => place is not null);
        wide = Ease.Towards(wide, last < 3 ? 0 : last < 5 ? 0.6f : 1, halfLife: 0.2f, seconds);
        aside = Ease.Towards(aside, last is 1 or 3 ? 0.6f : 0, halfLife: 0.2f, seconds);
        var aim = Company.Middle + new Vector3(aside, 0.75f + 0.3f * wide, 0);

        float furthest = Alone;

        for (int i = 0; i <= last; i++)
            furthest = Math.Max(furthest, standing[i] is null ? 0 : Math.Abs(places[i].X - aside) + Elbows);

        // All of them fit into the picture, whatever its shape; the podium need not.
        reach = Ease.Towards(reach, furthest, halfLife: 0.2f, seconds);
        float broad = Math.Max(MathF.Tan((14 + 3 * wide) * MathF.PI / 360), reach / Distance * Size.Y / Math.Max(Size.X, 1));
        diorama.Stage.Camera = new Camera(Company.Middle + new Vector3(0, 4.4f, -13), aim, MathF.Atan(broad) * 360 / MathF.PI);

        for (int i = 0; i < standing.Length; i++)
        {
            if (standing[i]?.Tag is { } tag && diorama.PointOf(FootOf(i)) is { } foot)
                tag.Offset = foot + new Vector2(-tag.Size.X / 2, 6);
        }
    }

    private static Vector3 FootOf(int place) => Company.Middle + places[place] + Vector3.UnitY * PodiumHeight;

    private void Follow()
    {
        if (VNPlayersManager.PlayerMe is { } me && arena != me.ArenaIdEquipped)
        {
            arena = me.ArenaIdEquipped;
            string room = QMConfigManager.Tables.configArena.GetConfigOrFirst(me.ArenaIdEquipped).pathModel;
            Company.Light(diorama.Stage, ArenaBook.Find(room), distance: 12);
        }

        var wanted = guests().DistinctBy(guest => guest.Id).Take(places.Length).ToList();

        for (int i = 0; i < standing.Length; i++)
        {
            if (standing[i] is not var (who, view, tag) || wanted.Remove(who))
                continue;

            view.Object.Destroy();
            tag.Destroy();
            standing[i] = null;
        }

        foreach (var guest in wanted)
            Welcome(guest, Array.FindIndex(standing, place => place is null));
    }

    private void Welcome(Guest guest, int place)
    {
        var foot = FootOf(place);
        var view = diorama.Stand(ItemLook.SitterOf(guest.Avatar), foot);

        // Kings and goblins are equals here.
        view.Transform.Scale = new Vector3(Math.Min(1.45f, view.ScaleFor(Tall)));
        view.Transform.Rotation = Transform.Turn(180 + 9 * places[place].X);

        var tag = new OutsideLabel(guest.Name, LongestTag)
        {
            Style = Theme.Small with { Color = guest.Id == Me.Id ? Theme.Gold : Theme.Cream }, Box = Theme.Pill, Padding = new Edges(16, 4),
            Visible = guest.Name.Length > 0, IgnoresPointer = true,
        };

        Add(tag);
        standing[place] = new(guest, view, tag);

        Animate(0.35f, t =>
        {
            if (standing[place]?.View == view)
                view.Transform.Position = foot + Vector3.UnitY * (3 * (1 - t));
        }).Ease(Ease.InQuad);
    }

    private sealed record Stander(Guest Who, FigurineView View, Element Tag);
}
