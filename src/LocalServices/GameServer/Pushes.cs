/*
 * Writes the bodies of pushes that tell players their balances, their records or a term to show.
 * Each goes through GameLink.Push, which runs the body at once and holds the finished frame back
 * until the transaction is stored. An account must therefore be changed before its push is called,
 * or the old values go out.
 */
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.GameServer;

/// <summary>The pushes that many rooms need.</summary>
public static class Pushes
{
    extension(GameLink link)
    {
        public void PushBalances(Account account) => link.Push(account.Id, MessageFromServerAPI.SYNC_VIRTUAL_CURRENCY, push =>
        {
            // The values go out bare, so only this order tells one currency from another.
            foreach (string currency in (string[])[GOLD, GEM, CROWN, CROWN_FILL])
                push.Put(account.Holds(currency));
        });

        /// <summary>The rewards for staying, and the run in the tournament.</summary>
        public void PushRecords(Account account) => link.Push(account.Id, MessageFromServerAPI.UPDATE_USER_DATA, push =>
        {
            push.Put(MS_UpdateUserData.EMPTY);
            push.Put(MS_UpdateUserData.ONLINE_REWARD);
            push.Put(AccountJson.Write(account.OnlineReward));
            push.Put(MS_UpdateUserData.TOURNAMENT);
            push.Put(AccountJson.Write(account.Tournament));
        });

        /// <summary>Shows a term once on the players' tickers.</summary>
        public void Notify(IEnumerable<string> playerIds, string term) =>
            link.Push(playerIds, MessageFromServerAPI.GLOBAL_NOTIFICATION, push =>
            {
                push.Put(term);
                push.Put(1);
                push.Put(0);
            });
    }
}
