using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>The badge of a league, with the numeral of the rank within it.</summary>
public sealed class RankingIcon : Element
{
    private const int HighestBadge = 6;

    private static readonly string[] numerals = ["I", "II", "III", "IV"];

    private readonly Image iconRank = new((UISprite?)null);
    private readonly Label subRank;
    private int? shown;

    public RankingIcon(int rank, float size = 96)
    {
        (Name, Width, Height) = ("League", size, size);
        subRank = new Label
        {
            Style = Theme.Number with { Size = size * 0.26f, Color = Theme.GoldLight, Outline = 0, Drop = 0 },
            Box = Theme.Pill with { Border = size * 0.025f, BorderColor = Theme.Gold },
            BlocksPointer = false,
            Width = size * 0.5f,
            Height = size * 0.3f,
            TextAlign = 0.5f,
            At = Anchor.Bottom,
        };

        Add(iconRank);
        Add(subRank);
        SetRank(rank);
    }

    public RankingIcon(Func<int> rank, float size = 96) : this(rank(), size) => Rank = rank;

    /// <summary>Asked in every frame, in place of <see cref="SetRank"/>.</summary>
    public Func<int>? Rank { get; set; }

    /// <summary>The number may come from anybody: what lies beyond the ranks shows the nearest badge.</summary>
    public void SetRank(int rank)
    {
        if (rank == shown)
            return;

        shown = rank;
        int badge = (int)Math.Clamp(Math.Ceiling((double)rank / numerals.Length), 0, HighestBadge);
        iconRank.Sprite = SpriteResource.Instance.GetSprite($"rank_{badge}");
        subRank.Text = badge is 0 or HighestBadge ? "" : numerals[(rank - 1) % numerals.Length];
        subRank.Visible = subRank.Text.Length > 0;
    }

    protected override void Update(float seconds)
    {
        if (Rank is not null)
            SetRank(Rank());
    }
}
