namespace Yorunami.Server;

/// <summary>Interrupts a request that needs something slow computed; see <see cref="Call.Slowly"/>.</summary>
internal sealed class SlowWork(string inputs, Func<object> compute) : Exception
{
    public string Inputs => inputs;

    /// <summary>None until <see cref="Do"/>.</summary>
    public object? Result { get; private set; }

    public void Do() => Result = compute();
}
