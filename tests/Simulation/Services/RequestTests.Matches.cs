/*
 * Plays a visitor through searches, matches, rooms and the daily tournament, one request after
 * another, and checks the answer at each step. The scripts are values of a table, which
 * Client_and_store_agree_after_every_request joins to ofTheMenu and runs, with a new Counter and a
 * new Visit for every script. Inside a script the order matters: a refusal is tried while its
 * cause still holds, and later steps build on the search, match, room or entry made before them.
 */
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;
using static Quellmark.Game.Wire.ErrorCode;

namespace Quellmark.Simulations.Services;

public sealed partial class RequestTests
{
    /// <summary>
    /// The names must differ from those in ofTheMenu as well, because the two tables are joined
    /// into one dictionary and a name used twice would throw before any script runs.
    /// </summary>
    private static readonly Dictionary<string, Action<Visit>> ofMatchesAndParties = new()
    {
        ["a search is joined, asked after and left"] = ada =>
        {
            // Somebody who could still come keeps the table waiting.
            ada.Counter.Enrol("Bob");
            ada.IsRefused(new PingMatchMakingRequest(0), SESSION_MATCH_NOT_FOUND);

            var session = ada.Gets<MatchMakingResponse>(new MatchMakingRequest()).packet!;
            Assert.Equal([ada.Client.Id], session.listUserIdJoined);
            // Asking again while the search runs must not enter her a second time, so the list
            // still holds her id once.
            session = ada.Gets<MatchMakingResponse>(new MatchMakingRequest()).packet!;
            Assert.Equal([ada.Client.Id], session.listUserIdJoined);
            // An empty packet is the answer while the search is known but no match has begun. An
            // unknown session is refused instead, as the next line shows with an id one too high.
            Assert.Null(ada.Gets<PingMatchMakingResponse>(new PingMatchMakingRequest(session.sessionId)).packet);
            ada.IsRefused(new PingMatchMakingRequest(session.sessionId + 1), SESSION_MATCH_NOT_FOUND);

            ada.Gets<MatchMakingResponse>(new MatchMakingRequest(leaveSession: true));
            ada.IsRefused(new PingMatchMakingRequest(session.sessionId), SESSION_MATCH_NOT_FOUND);
        },
        ["a match from its ticket to its video"] = ada =>
        {
            // The same request meets four states in this script: no match yet, a match still
            // running, a finished match that pays, and a reward already taken.
            ada.IsRefused(new AdsBattleRewardRequest(), BATTLE_INSTANCE_NULL);
            var match = ada.Plays(new MatchMakingRequest());

            // With a match running, a ping for session 0 brings back the briefing she was sent at
            // its start. Without one it is refused, as in the script above.
            Assert.Equivalent(
                match.Briefings[0].For(ada.Client.Id), ada.Gets<PingMatchMakingResponse>(new PingMatchMakingRequest(0)).packet);
            Assert.NotNull(ada.Gets<ResumeBattleResponse>(new ResumeBattleRequest(match.Id)).packet!.connectionInfo);
            Assert.False(ada.Gets<CheckStatusBattleResponse>(new CheckStatusBattleRequest(match.Id)).IsOver);
            ada.IsRefused(new MatchMakingRequest(leaveSession: true), SESSION_MATCH_STARTED);
            ada.IsRefused(new ClaimBattleRewardRequest(match.Id), BATTLE_NOT_FINISHED);
            ada.IsRefused(new AdsBattleRewardRequest(), BATTLE_NOT_FINISHED);
            ada.IsRefused(new ClaimBattleRewardRequest(match.Id + 1), BATTLE_INSTANCE_NULL);
            ada.IsRefused(new CheckStatusBattleRequest(match.Id + 1), BATTLE_INSTANCE_NULL);
            ada.IsRefused(new ResumeBattleRequest(match.Id + 1), BATTLE_INSTANCE_NULL);

            Assert.Equal(28, ada.Ends(match, place: 2).newRankPoint);
            Assert.Equal((245, 12, 50), (ada.Me.Currency.Gold, ada.Me.Currency.Crown, ada.Me.Statistics.Exp));
            ada.Gets<AdsBattleRewardResponse>(new AdsBattleRewardRequest(), "GE+5 CR+4 CF-2");
            ada.IsRefused(new AdsBattleRewardRequest(), CLAIM_REWARD_ALREADY);
        },
        ["a match is given up"] = ada =>
        {
            var match = ada.Plays(new MatchMakingRequest());
            ada.IsRefused(new QuitBattleRequest(match.Id + 1), BATTLE_INSTANCE_NULL);
            Assert.Equal(7, ada.Gets<QuitBattleResponse>(new QuitBattleRequest(match.Id)).rewardData.idxRank);
            // Giving up twice is answered, not refused, so a repeated request does no harm to the
            // client.
            ada.Gets<QuitBattleResponse>(new QuitBattleRequest(match.Id));
        },
        ["rooms"] = ada =>
        {
            var bob = ada.Counter.Enrol("Bob");
            // Bob's room really exists, so the refusals below show that knowing its number does
            // not let Ada in or let her search with it.
            int his = ada.Counter.Ask<CreateRoomResponse>(bob, new CreateRoomRequest()).roomId;
            ada.IsRefused(new JoinRoomRequest(his), ROOM_NOT_FOUND);
            ada.IsRefused(new MatchMakingPartyRequest(his, isCancel: false), ROOM_NOT_FOUND);
            // The lobby can be joined like a room, but being there must not count as being in a
            // party.
            ada.Gets<JoinRoomResponse>(new JoinRoomRequest(VNRoomManager.ROOM_LOBBY_ID));
            Assert.False(IsInParty());

            int hers = ada.Gets<CreateRoomResponse>(new CreateRoomRequest()).roomId;
            ada.IsRefused(new MatchMakingPartyRequest(his, isCancel: false), ROOM_NOT_FOUND);
            // Leaving a room she is not in is answered and leaves her own alone: the next request
            // finds her still host of the room she made.
            ada.Gets<LeaveRoomResponse>(new LeaveRoomRequest(his));
            var party = ada.Gets<CreateOrJoinFriendRoomResponse>(new CreateOrJoinFriendRoomRequest()).packet;
            Assert.Equal((hers, ada.Client.Id, true), (party.roomId, party.hostId, IsInParty()));

            // Listening starts before the two requests, so that both the start and the cancelling
            // of the search are caught, in that order.
            var told = ada.Client.Hear(MessageType.OnMatchmakingPartyMessage);
            ada.Gets<MatchMakingPartyResponse>(new MatchMakingPartyRequest(hers, isCancel: false));
            ada.Gets<MatchMakingPartyResponse>(new MatchMakingPartyRequest(hers, isCancel: true));
            Assert.Equal([false, true], told.Select(search => search.isCancel));

            ada.Gets<LeaveRoomResponse>(new LeaveRoomRequest(hers));
            Assert.False(IsInParty());

            bool IsInParty() => ada.Client.Ask(() => VNRoomManager.Instance.IsOnAnyRoom());
        },
        ["a run in the tournament"] = ada =>
        {
            ada.IsRefused(new MatchMakingDailyTourRequest(), DAILY_NOT_JOINED);
            ada.IsRefused(new BuyContinueDailyTournamentRequest(1, 20), DAILY_NOT_JOINED);
            ada.IsRefused(new JoinDailyTournamentRequest(1, 0), NOT_ENOUGH_LEVEL);
            ada.Has(account => account[STAT_LEVEL] = 3);
            ada.IsRefused(new JoinDailyTournamentRequest(9, 0), DAILY_WRONG_PARAMS);
            ada.IsRefused(new JoinDailyTournamentRequest(2, 0), DAILY_TOUR_NOT_RUNNING);
            // The first entry is free, so an offer of 10 gems is a wrong price. Once she has
            // joined, the same request is refused for having joined.
            ada.IsRefused(new JoinDailyTournamentRequest(1, 10), WRONG_GEM_PRICE);
            ada.Gets<JoinDailyTournamentResponse>(new JoinDailyTournamentRequest(1, 0));
            ada.IsRefused(new JoinDailyTournamentRequest(1, 10), DAILY_TOUR_JOINED);
            ada.IsRefused(new BuyContinueDailyTournamentRequest(1, 20), DAILY_TOUR_JOINED);

            Assert.Equal(1, ada.Ends(ada.Plays(new MatchMakingDailyTourRequest()), place: 5).crownBalanceChanged);
            ada.IsRefused(new MatchMakingDailyTourRequest(), DAILY_LOSE);
            ada.IsRefused(new BuyContinueDailyTournamentRequest(1, 0), WRONG_GEM_PRICE);
            ada.Gets<BuyContinueDailyTournamentResponse>(new BuyContinueDailyTournamentRequest(1, 20), "GE-20");
            ada.IsRefused(new StopDailyTournamentRequest(2), DAILY_TOUR_WRONG_SESSION);
            ada.Gets<StopDailyTournamentResponse>(new StopDailyTournamentRequest(1));

            ada.Waits(10 * 3600);
            // Of her 60 gems the continuation took 20. Paying 21 more leaves 19, one too few for
            // the 20 that the next entry into tournament 1 costs.
            ada.Has(account => account.TryPay(GEM, 21));
            ada.IsRefused(new JoinDailyTournamentRequest(2, 40), DAILY_WRONG_RANK);
            ada.IsRefused(new JoinDailyTournamentRequest(1, 20), NOT_ENOUGH_GEM);
        },
    };
}
