using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Client.UI;

/// <summary>The pictures of the interface by their names, in small and capital letters alike. An <see cref="Image"/> shows them.</summary>
public sealed class SpriteResource : Singleton<SpriteResource>
{
    private readonly SpriteBook book = World.Current.Get<SpriteBook>();
    private readonly Dictionary<string, UISprite> caches = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>A name that nobody knows gives a question mark, and one line in the log.</summary>
    public UISprite GetSprite(string name)
    {
        if (caches.TryGetValue(name, out var sprite))
            return sprite;

        if (book.Recipes.TryGetValue(name, out var recipe))
            return caches[name] = new UISprite(name.ToLowerInvariant(), recipe);

        World.Current.Log.Warning($"Sprite {name.ToLowerInvariant()} doesn't cache yet!");
        return caches[name] = UISprite.Placeholder;
    }

    public UISprite GetAbilitySprite(string name) => Either(name, "ico_ability_default");

    public UISprite GetRaritySprite(string rarity) => Either($"bg_{rarity}", "bg_common");

    public UISprite GetFrameSprite(string rarity, bool isKingSprite = false) =>
        GetAvatarFrame(isKingSprite ? $"sp_frame_{rarity}_king" : $"sp_frame_{rarity}");

    public UISprite GetAvatarFrame(string key) => Either(key, "sp_frame_common");

    public UISprite GetGoldSprite() => GetSprite("icon_gold");

    public UISprite GetGemSprite() => GetSprite("icon_gem");

    public UISprite GetCrownSprite() => GetSprite("ico_crown");

    /// <summary>
    /// An emote that plays, or any other sprite of a whole figurine come to life; none for other names. It belongs to whoever
    /// asked, and needs no giving back.
    /// </summary>
    public LiveFigurine? GetEmote(string name) =>
        book.Recipes.GetValueOrDefault(name) is { Kind: SpriteKind.Figurine } recipe ? new LiveFigurine(recipe.Motif) : null;

    private UISprite Either(string name, string fallback) => GetSprite(book.Recipes.ContainsKey(name) ? name : fallback);
}
