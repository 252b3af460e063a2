namespace Yorunami.Client;

/// <summary>The game's one enumeration-keyed bus.</summary>
public sealed class GlobalEvent : GameEvent
{
    private static GlobalEvent? _inst;

    public static GlobalEvent inst => _inst ??= new GlobalEvent();

    public override void Dispose()
    {
        base.Dispose();
        _inst = null;
    }
}
