using Quellmark.Engine;

namespace Quellmark.Game.Badges;

/// <summary>
/// One kind of things that a player may not have looked at yet. It knows which there are, and keeps a list of ids in the
/// preferences, for each player his own. Here that list holds the unread ones; see <see cref="SeenList"/> for the other way round.
/// </summary>
public abstract class NotificationNewItem(string suffix)
{
    private List<string>? idsCaching;

    public List<string> AllDataPlayerHad { get; } = [];

    public List<string> IdsCaching => idsCaching ??= CachingDataNotify.IdReads(Key is null ? "" : Preferences.GetText(Key));

    /// <summary>None without a player: a bare suffix would be somebody else's key.</summary>
    public string? Key { get; private set; }

    /// <summary>Cheap enough to be asked in every frame.</summary>
    public virtual int AmountUnRead => IdsCaching.Count;

    private static Preferences Preferences => World.Current.Preferences;

    /// <summary>Looks at the player of this moment: who he is, what he has, and what was stored for him.</summary>
    public void LoadData()
    {
        Key = Belongings.Player?.Id is { Length: > 0 } id ? id + suffix : null;
        GetCaching();
        AllDataPlayerHad.Clear();
        Learn(Known());
    }

    /// <summary>Forgets what was not stored.</summary>
    public void GetCaching() => idsCaching = null;

    public virtual bool IsNew(string id) => IdsCaching.Contains(id);

    /// <summary>Marks a thing as new; false when it was already.</summary>
    public virtual bool BeAdd(string id) => Store(id);

    /// <summary>The same for several, and only until the next start.</summary>
    public virtual bool BeAdd(IEnumerable<string>? ids)
    {
        int before = IdsCaching.Count;
        IdsCaching.AddRange([.. (ids ?? []).Except(IdsCaching)]);
        return IdsCaching.Count > before;
    }

    /// <summary>Marks a thing as seen; false when it was already.</summary>
    public virtual bool Read(string id) => Drop(id);

    public virtual void MarkAsRead()
    {
        IdsCaching.Clear();
        SaveCaching();
    }

    public void SaveCaching()
    {
        if (Key is not null)
            CachingDataNotify.SaveCaching(Key, IdsCaching);
    }

    protected virtual IEnumerable<string> Known() => [];

    protected void Learn(IEnumerable<string> ids) => AllDataPlayerHad.AddRange([.. ids.Except(AllDataPlayerHad)]);

    protected bool Store(string id)
    {
        if (IdsCaching.Contains(id))
            return false;

        IdsCaching.Add(id);
        SaveCaching();
        return true;
    }

    protected bool Drop(string id)
    {
        if (!IdsCaching.Remove(id))
            return false;

        SaveCaching();
        return true;
    }

    protected static int CountIn(List<string> ids, List<string> others)
    {
        int count = 0;

        foreach (string id in ids)
            count += others.Contains(id) ? 1 : 0;

        return count;
    }
}

/// <summary>A kind whose stored list holds what was seen: whatever else there is, is new.</summary>
public abstract class SeenList(string suffix) : NotificationNewItem(suffix)
{
    public override int AmountUnRead => AllDataPlayerHad.Count - CountIn(AllDataPlayerHad, IdsCaching);

    public override bool IsNew(string id) => AllDataPlayerHad.Contains(id) && !IdsCaching.Contains(id);

    public override bool BeAdd(string id) => Drop(id);

    public override bool BeAdd(IEnumerable<string>? ids) => ids?.Count(IdsCaching.Remove) > 0;

    public override bool Read(string id) => Store(id);

    public override void MarkAsRead()
    {
        IdsCaching.Clear();
        IdsCaching.AddRange(AllDataPlayerHad);
        SaveCaching();
    }
}

/// <summary>How a list of ids stands in the preferences: one text, with commas between them.</summary>
public static class CachingDataNotify
{
    public static string CreateCaching(IEnumerable<string>? ids) => string.Join(',', ids ?? []);

    public static void SaveCaching(string key, IEnumerable<string> ids)
    {
        World.Current.Preferences.Set(key, CreateCaching(ids));
        World.Current.Preferences.Save();
    }

    public static List<string> IdReads(string text) => [.. text.Split(',').Where(static id => !string.IsNullOrWhiteSpace(id))];
}
