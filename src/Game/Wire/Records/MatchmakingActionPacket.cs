namespace Quellmark.Game.Wire;

/// <summary>Somebody has joined those who wait for a match, or has left them. It travels field by field.</summary>
/// <param name="roomId">The id of the session.</param>
/// <param name="timeElapsed">Seconds that the session has waited.</param>
public readonly record struct MatchmakingActionPacket(UserMatchmakeAction action, int roomId, int countUser, float timeElapsed)
{
    public static MatchmakingActionPacket Read(ByteReader reader) =>
        new((UserMatchmakeAction)reader.GetByte(), reader.GetInt(), reader.GetInt(), reader.GetFloat());

    public void Serialize(ByteWriter writer)
    {
        writer.Put((byte)action);
        writer.Put(roomId);
        writer.Put(countUser);
        writer.Put(timeElapsed);
    }
}
