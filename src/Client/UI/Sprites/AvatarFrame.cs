using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Game.Core;

namespace Quellmark.Client.UI;

/// <summary>A player's face in his frame. The ids may come from anybody: one that the tables lack shows what a new player has.</summary>
public sealed class AvatarFrame : Element
{
    private static readonly TextStyle glint = new() { Glow = 6, GlowColor = Theme.Cream };

    private readonly Image frame = new((UISprite?)null);
    private (int Avatar, int Frame, bool HasEffect)? shown;
    private bool glitters;
    private float glintAt;

    public AvatarFrame(float size = 140)
    {
        Width = Height = size;
        Add(Face = new Image((UISprite?)null) { Margin = size * 0.03f, Radius = Math.Min(size, 180) * 0.2f });
        Add(frame);
        SetAvatar(0);
        SetupUserFrame(0, isSetupEffect: false);
    }

    public Image Face { get; }

    /// <summary>Asked in every frame, in place of <see cref="SetAvatar"/> and <see cref="SetupUserFrame"/>.</summary>
    public Func<(int Avatar, int Frame, bool HasEffect)>? Of { get; set; }

    public void SetAvatar(int avatarId) =>
        Face.Sprite = SpriteResource.Instance.GetSprite(QMConfigManager.Tables.configAvatar.GetConfigOrFirst(avatarId).icon);

    /// <param name="isSetupEffect">Lets a glint run round the frame, if it is one that has an effect.</param>
    public void SetupUserFrame(int frameId, bool isSetupEffect)
    {
        var record = QMConfigManager.Tables.configAvatarFrame.GetConfigOrFirst(frameId);
        frame.Sprite = SpriteResource.Instance.GetAvatarFrame(record.icon);
        glitters = isSetupEffect && record.effect.Length > 0;
    }

    protected override void Update(float seconds)
    {
        glintAt = (glintAt + seconds / 3) % 1;

        if (Of?.Invoke() is not { } now || now == shown)
            return;

        shown = now;
        SetAvatar(now.Avatar);
        SetupUserFrame(now.Frame, now.HasEffect);
    }

    protected override void DrawAbove(Painter painter)
    {
        if (!glitters)
            return;

        var place = UISprite.AlongEdge(new Rect(Vector2.Zero, Size).Grow(-Size.X * 0.035f), glintAt);
        var space = Matrix3x2.CreateScale(Size.X / 180) * Matrix3x2.CreateRotation(glintAt * 4 * MathF.PI);
        var before = painter.Enter(space * Matrix3x2.CreateTranslation(place), 1, 0);
        painter.Pictogram(default, Signs.Star, glint);
        painter.Leave(before);
    }
}
