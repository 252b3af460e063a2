namespace Yorunami.Client;

/// <summary>The event bus for the events of <see cref="GlobalEventType"/>, which all features use.</summary>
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
