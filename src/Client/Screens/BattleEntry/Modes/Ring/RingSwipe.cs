namespace Yorunami.Client;

/// <summary>Tells the ring's screen of a swipe along the ring's axis.</summary>
internal static class RingSwipe
{
    private const float Shortest = 20;

    /// <returns>Whether the pointer moved far enough.</returns>
    public static bool Report(Vector2 start, Vector2 end, bool isUpDown)
    {
        var way = isUpDown ? end.Y - start.Y : end.X - start.X;
        if (Math.Abs(way) < Shortest) return false;
        EngineEventManager.Post((isUpDown, way < 0) switch
        {
            (true, true) => EngineEventType.BATTLE_MODE_SELECT_CHANGE_ITEN_UP,
            (true, false) => EngineEventType.BATTLE_MODE_SELECT_CHANGE_ITEN_DOWN,
            (false, true) => EngineEventType.BATTLE_MODE_SELECT_CHANGE_ITEN_RIGHT,
            (false, false) => EngineEventType.BATTLE_MODE_SELECT_CHANGE_ITEN_LEFT,
        });
        return true;
    }
}
