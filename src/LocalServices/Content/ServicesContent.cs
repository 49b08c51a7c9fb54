/*
 * Parses the six tables of the services and keeps them with the current world, so a world must be
 * current before Tables is used. The first use builds the instance and later ones find it there.
 * The constructor gets each text through Read, which also lists it in Texts, and wraps it in a
 * ServicesTable that makes records of the rows and finds them by key.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.LocalServices.Content;

/// <summary>The tables that only the services read, from "Services" in the content.</summary>
public sealed class ServicesContent
{
    private readonly List<TableText> texts = [];

    private ServicesContent(Engine.Resources resources)
    {
        // Every row gets the key 0, under which Settings looks for its record.
        SettingsTable = new(Read("Settings"), row => new(row), _ => 0);
        Places = new(Read("Places"), row => new(row), place => place.place);
        OnlineRewards = new(Read("OnlineRewards"), row => new(row), slot => slot.id);
        Gifts = new(Read("Gifts"), row => new(row), gift => gift.id);
        News = new(Read("News"), row => new(row), news => news.id);
        // The key needs both parts: a day can offer several kings, and a king can come on several
        // days.
        Trades = new(Read("Trades"), row => new(row), trade => (trade.day, trade.king));

        // A text that the resources lack becomes a Missing one, and stands in Texts all the same.
        TableText Read(string name)
        {
            string path = "Services/" + name;
            texts.Add(resources.Read(path) is { } lines ? TableText.FromLines(path, lines) : TableText.Missing(path));
            return texts[^1];
        }
    }

    /// <summary>Those of the current world, read when they are first asked for.</summary>
    public static ServicesContent Tables =>
        World.Current.Find<ServicesContent>() ?? World.Current.Set(new ServicesContent(World.Current.Resources));

    public static SettingsRecord Settings => Tables.SettingsTable[0] ?? throw new CannotRunException("The services' content is missing.");

    public IReadOnlyList<TableText> Texts => texts;

    public ServicesTable<int, SettingsRecord> SettingsTable { get; }

    /// <summary>By the place at the end of a match, from 1.</summary>
    public ServicesTable<int, PlaceRecord> Places { get; }

    public ServicesTable<int, OnlineRewardRecord> OnlineRewards { get; }

    public ServicesTable<string, GiftRecord> Gifts { get; }

    public ServicesTable<string, NewsRecord> News { get; }

    public ServicesTable<(int Day, string King), TradeRecord> Trades { get; }

    /// <summary>The slots of one of the two tracks, in their order.</summary>
    public List<OnlineRewardRecord> Track(bool isForVideo) => [.. OnlineRewards.Records.Where(slot => slot.isForVideo == isForVideo)];

    /// <summary>
    /// Goes through all records, as the day is only half of the key; a day without trades gives an
    /// empty list.
    /// </summary>
    public List<TradeRecord> TradesOn(int dayOfMonth) => [.. Trades.Records.Where(trade => trade.day == dayOfMonth)];
}

public sealed class ServicesTable<TKey, TRecord>(TableText text, Func<TableRow, TRecord> read, Func<TRecord, TKey> key)
    : VNConfigDataTable<TKey, TRecord>(text, read, key) where TKey : notnull where TRecord : class
{
    public TRecord? this[TKey wanted] => Find(wanted);
}
