using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>Invitations that came where no banner is shown, in a match or over its result. The menu takes those still good.</summary>
public sealed class HeldInvitations
{
    private readonly List<(InvitationReceivePacket Invitation, double Ends)> held = [];

    private static double Now => World.Current.Clock.Seconds;

    public void Add(InvitationReceivePacket invitation) => held.Add((invitation, Now + invitation.timeLife));

    public List<(InvitationReceivePacket Invitation, float SecondsLeft)> Take()
    {
        List<(InvitationReceivePacket Invitation, float SecondsLeft)> good =
            [.. from entry in held where entry.Ends > Now select (entry.Invitation, (float)(entry.Ends - Now))];

        held.Clear();
        return good;
    }
}
