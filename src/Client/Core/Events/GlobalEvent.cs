namespace Yorunami.Client;

/// <summary>The game's one enumeration-keyed bus.</summary>
public sealed class GlobalEvent : GameEvent
{
    private static readonly PerHost<GlobalEvent?> Kept = new();

    public static GlobalEvent inst => Kept.Value ??= new GlobalEvent();

    public override void Dispose()
    {
        base.Dispose();
        Kept.Value = null;
    }
}
