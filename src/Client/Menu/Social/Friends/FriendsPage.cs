/*
 * Shows either the friend lists or one player found by name; ToggleSearch swaps the two, and the
 * close and refresh buttons follow searchFriend.Visible. The data lives in Lists, and when that
 * raises Changed, UpdateLayout closes the search and builds the sections anew. A search takes two
 * steps: the back end turns the name into an id, then the game server gives the card for that id,
 * which ShowFound makes into a row.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The search for a name, and below it the four lists, or the player who was found.</summary>
public sealed class FriendsPage : Column
{
    private const int cooldownRefresh = 10;

    private readonly World world = World.Current;
    private readonly TextField searchFrInput;
    private readonly ListView<Element> scroll;
    private readonly Column searchFriend = new() { Name = "Found", Width = Length.Fill, Padding = 10, Gap = 20, Visible = false };
    private readonly DeafAtFirst deaf = new();
    /// <summary>
    /// Stays set after the search is closed, which is why Company also asks whether searchFriend is
    /// visible.
    /// </summary>
    private PFUserFriendInfo? found;
    /// <summary>
    /// Clock time from which the refresh button works again; it starts at 0, so the first press
    /// goes through.
    /// </summary>
    private double nextRefresh;
    /// <summary>
    /// True only while the back end looks up the name; it is cleared before the card is asked for.
    /// </summary>
    private bool isSearching;

    public FriendsPage()
    {
        (Name, Width, Height, Padding) = (nameof(FriendsPage), Length.Fill, Length.Fill, new Edges(20, 0));
        searchFrInput = new TextField(Terms.Translate("UI_FRIEND_SEARCH_HINT"))
        {
            Name = "SearchName", Height = 96, LongestText = 40, Submitted = _ => OnClickSearch(),
        };

        Add(new Row
        {
            Width = Length.Fill,
            Padding = new Edges(10, 0, 10, 10),
            Gap = Theme.Gap,
            Align = Anchor.Left,
            Children =
            {
                searchFrInput,
                new SignButton(Signs.Search, Theme.Primary, 96) { Name = "Search", Pressed = OnClickSearch },
                new SignButton(Signs.Close, Theme.Danger, 96)
                {
                    Name = "CloseSearch", Pressed = () => ToggleSearch(false), Habits = { new ActionBackUI() },
                    Visible = false, VisibleWhen = () => searchFriend.Visible,
                },
                new SignButton(Signs.Reroll, Theme.Calm, 96)
                {
                    Name = "Refresh", Pressed = OnRefreshClick, VisibleWhen = () => !searchFriend.Visible,
                },
            },
        });
        Add(new TextButton(Terms.Translate("UI_FRIEND_LINK"), Theme.Calm, Signs.Globe)
        {
            Name = "Link", Width = Length.Fill, Height = 96, Margin = 10, Pressed = OnLoginFbClick,
            VisibleWhen = () => VNFacebookAPI.IsAvailable && VNFacebookAPI.Instance is { IsLogged: false },
        });
        // Section delivers finished elements, so the list's row maker passes them through
        // unchanged.
        Add(scroll = new ListView<Element>(row => row, Terms.Translate("UI_FRIENDS_NONE"), "Fernby")
        {
            Margin = new Edges(-20, 0), Scroll = { Padding = new Edges(30, 18, 30, 28) }, Rows = { Gap = 14 }, Habits = { deaf },
        });
        Add(searchFriend);

        // Nothing here unsubscribes, so UpdateLayout itself has to check whether the page is
        // destroyed.
        Lists.Changed += UpdateLayout;
    }

    public FriendLists Lists { get; } = new();

    /// <summary>Whom the page is about: the one who was found, or the friends, those who are here first.</summary>
    public IEnumerable<PFUserFriendInfo> Company => searchFriend.Visible && found is not null
        ? [found]
        : Lists.Friends.Where(friend => !Lists.IsUnanswered(friend)).OrderBy(friend => friend.status == FriendLists.Away);

    public void OnRefreshClick()
    {
        // After a refresh at second 100, presses before 110 only show the waiting text. The limit
        // is for this button alone; Lists.Fetch, used after linking an account or from the failure
        // notice, does not pass through it.
        if (world.Clock.Time < nextRefresh)
        {
            UIManager.Instance.AddFloatingText(Terms.Translate("UI_CHAT_WAITING"));
            return;
        }

        nextRefresh = world.Clock.Time + cooldownRefresh;
        Lists.Refresh();
    }

    public void OnClickSearch()
    {
        // An empty name sends nothing, and a second press while the lookup runs is ignored.
        if (searchFrInput.Text is { Length: > 0 } name && !isSearching)
            SearchFriend(name);
    }

    public void OnLoginFbClick() => AccountLinks.LinkSocialNetwork(linked: Lists.Fetch);

    public void ToggleSearch(bool isOn)
    {
        // UpdateLayout calls this on each change of the lists, so the name is cleared only if a
        // result was open. Without that test, a name the player is still typing would vanish.
        if (!isOn && searchFriend.Visible)
            searchFrInput.Text = "";

        (searchFriend.Visible, scroll.Visible) = (isOn, !isOn);
    }

    private void SearchFriend(string displayName)
    {
        isSearching = true;
        UIManager.Instance.ShowLoading();

        BackEnd.Instance.Call(BackEndCalls.GetAccountInfo, new(displayName), who =>
        {
            // Both ways out call Over first, so the loading sign goes and searching is possible
            // again before anything else happens.
            Over();
            VNNetClient.Ask<SearchFriendsResponse>(new SearchFriendRequest(who.PlayerId), card => ShowFound(who.PlayerId, card.packet));
        }, error =>
        {
            Over();
            world.Log.Info(error.ToString());

            // A service that cannot be reached says nothing about the name, so it gets its own
            // message. Other errors are told as no player found, and the log keeps the real one.
            if (error.Code == ErrorCode.ServiceUnavailable)
                ServerErrorHandler.ShowNotSent();
            else
                UIManager.Instance.AddFloatingText(Terms.Translate("UI_NO_PLAYER_FOUND"));
        });

        void Over()
        {
            isSearching = false;
            UIManager.Instance.HideLoading();
        }
    }

    private void ShowFound(string playerId, UserProfilePacket? card)
    {
        // Without a card, whatever the page shows stays as it is.
        if (card is null || IsDestroyed)
            return;

        // A card does not say whether he is here; the lists may know.
        found = Lists.Friends.Concat(Lists.Requests).Concat(Lists.Suggestions).FirstOrDefault(known => known.pfId == playerId) ?? new()
        {
            pfId = playerId, userName = card.nickname, userAvt = card.avatarId, userAvtFrame = card.avatarFrame, rank = card.rank,
            rankPoint = card.rankPoint, clanId = card.clanId, clanName = card.clanName,
        };

        searchFriend.Children.Clear();
        searchFriend.Add(new SectionTitle(Terms.Translate("UI_FRIEND_FOUND")));
        searchFriend.Add(new FriendItem(found, Lists) { IsMarked = true });
        searchFriend.Add(ListNotice.End(Terms.Translate("UI_FRIEND_FOUND_HELP"), "Fernby"));
        ToggleSearch(true);
        // Index 1 is the player's row, between the title and the help line; a change to the order
        // above must change it too.
        searchFriend.Children[1].PopIn();
    }

    private void UpdateLayout()
    {
        if (IsDestroyed)
            return;

        // The row of a found player was built from the lists as they were, so its buttons may no
        // longer fit. This stands before the test for failure because the notice appears in
        // scroll, which an open search hides.
        ToggleSearch(false);

        if (!Lists.IsKnown)
        {
            scroll.ShowFailed(Lists.Fetch);
            return;
        }

        // Another row may now lie under the finger.
        deaf.Again();

        // Only a friend is told whether somebody is here.
        List<PFUserFriendInfo> asked = [.. Lists.Friends.Where(Lists.IsUnanswered)], friends = [.. Lists.Friends.Except(asked)];
        // Each friend lands in one of three sections: asked, online, which includes those in a
        // game, or offline. Of five friends with one unanswered and two of the others away, Asked
        // gets 1, Online 2 and Offline 2.
        scroll.Show(
        [
            .. Section("Requests", "UI_FRIENDS_REQUEST", [.. Lists.Requests]),
            .. Section("Online", "UI_ONLINE", [.. friends.Where(friend => friend.status != FriendLists.Away)], isTinted: false),
            .. Section("Suggestions", "UI_FRIENDS_SUGGEST", [.. Lists.Suggestions]),
            .. Section("Asked", "UI_FRIEND_ASKED", asked),
            .. Section("Offline", "UI_OFFLINE", [.. friends.Where(friend => friend.status == FriendLists.Away)]),
        ]);
    }

    private IEnumerable<Element> Section(string name, string term, List<PFUserFriendInfo> players, bool isTinted = true)
    {
        // An empty section yields no title either, so it leaves no trace in the list.
        if (players.Count == 0)
            yield break;

        string count = isTinted ? $"<color=#baf9ff>{players.Count}</color>" : $"{players.Count}";
        yield return new SectionTitle($"{Terms.Translate(term)}: {count}") { Name = $"{name}Title" };

        foreach (var player in players)
            yield return new FriendItem(player, Lists);
    }
}
