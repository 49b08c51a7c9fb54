using System.Globalization;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>One line of news from the table. What it is made of comes from other players, and may be anything.</summary>
public abstract class Notice : Row
{
    protected static readonly TextStyle Letters = Theme.Text with { Size = 30, Color = Theme.Cream };

    protected Notice(Color color)
    {
        Name = "Notice";
        Height = 54;
        Box = Theme.Note(color) with { Border = 3, Shadow = 0 };
        Padding = new Edges(20, 0);
        Gap = 10;
        Align = Anchor.Left;
    }

    /// <summary>The first to be left out when too many wait.</summary>
    public bool IsSmallTalk { get; protected init; }

    /// <summary>When it set out, by the clock of its lanes.</summary>
    public float Start { get; set; }

    public int Lane { get; set; }

    /// <summary>None for another kind of message, or for one that cannot be read.</summary>
    public static Notice? Of(DataMessageChat chat)
    {
        string[] parts = chat.MessageData.Split('|');

        switch (chat.MessageType)
        {
            case EMessageChatType.NotifyUpgrade:
                if (parts is [var unit, var stars] && Number(unit) is { } id && QMConfigManager.Tables.configUnitData.Has(id)
                    && Number(stars) is { } star and >= 1 and <= 3)
                    return new EQuickNotify(chat.IdUser, id, star);

                World.Current.Log.Warning($"EQuickNotify Exception. {Markup.Plain(chat.MessageData)}");
                return null;

            case EMessageChatType.NotifyUserBeAttacked:
                if (parts is [var change, var attacker] && Number(change) is { } hitPoints and > -1000)
                    return new EQuickUserBeAttack(chat.IdUser, attacker, hitPoints);

                World.Current.Log.Warning($"Data is wrong format. {Markup.Plain(chat.MessageData)}");
                return null;

            default:
                return chat.MessageType == EMessageChatType.NotifyUserQuitted ? new EQuickUserQuitGame(chat.IdUser) : null;
        }
    }

    /// <summary>An id that nobody at the table has gets no name, and no entry among the players either.</summary>
    protected static OutsideLabel NameOf(string id)
    {
        var player = VNPlayersManager.PlayerMe?.Id == id
            ? VNPlayersManager.PlayerMe
            : VNPlayersManager.Instance.otherPlayers.GetValueOrDefault(id);

        return new(player?.Nickname ?? "?", longest: 16)
        {
            Style = Theme.Strong with { Size = 32, Drop = 0 }, Color = player is { IsPlayerMe: true } ? Theme.Gem : null,
        };
    }

    protected static Label Words(string term) => new(World.Current.Terms.Translate(term)) { Style = Letters };

    private static int? Number(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null;
}

/// <summary>Somebody has merged a piece.</summary>
public sealed class EQuickNotify : Notice
{
    public EQuickNotify(string playerId, int unitId, int star) : base(star < 3 ? Theme.Silver : Theme.Gold)
    {
        Add(NameOf(playerId));
        Add(Words("UI_HUD_NOTICE_MERGED"));
        Add(new Image(Explanations.PortraitOf(unitId), 54));
        Add(new Label(Explanations.NameOf(unitId)) { Style = Letters, Color = Theme.Gold });
        Add(new StarRow(() => star, 28));
    }
}

/// <summary>Somebody's fight is over.</summary>
public sealed class EQuickUserBeAttack : Notice
{
    /// <param name="hitPoints">1 and more when the king has held, else minus what he has lost.</param>
    public EQuickUserBeAttack(string playerId, string attackerId, int hitPoints) : base(hitPoints >= 1 ? Theme.FriendDeep : Theme.Danger)
    {
        IsSmallTalk = VNPlayersManager.PlayerMe?.Id is var me && playerId != me && attackerId != me;
        Add(new Image(hitPoints >= 1 ? "icon_stats_amorresist" : "icon_attackspeed", 38));
        Add(NameOf(playerId));
        Add(Words(hitPoints switch { >= 1 => "UI_HUD_NOTICE_HELD", 0 => "UI_HUD_NOTICE_DREW", _ => "UI_HUD_NOTICE_HIT" }));
        Add(NameOf(attackerId));

        if (hitPoints < 0)
            Add(new Label($"({-hitPoints} {Terms.Translate("UI_HUD_DMG")})") { Style = Letters, Color = Theme.Enemy });
    }
}

/// <summary>Somebody has left the match.</summary>
public sealed class EQuickUserQuitGame : Notice
{
    public EQuickUserQuitGame(string playerId) : base(Theme.Edge)
    {
        Add(HudLook.Sign(Signs.Door, 32, Theme.Faint));
        Add(NameOf(playerId));
        Add(Words("UI_HUD_NOTICE_LEFT"));
    }
}
