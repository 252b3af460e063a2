namespace Yorunami.Engine;

/// <summary>
/// What would be a static, if one process had one game: every host has a value of its own, which ends with it. Keep it in a
/// static readonly field.
/// </summary>
/// <param name="first">Makes the value when it is first asked for; without it that is the type's default.</param>
public sealed class PerHost<T>(Func<T>? first = null)
{
    private readonly int place = Host.NewPlace();

    /// <summary>The current host's.</summary>
    public ref T Value
    {
        get
        {
            var host = Host.Current;
            if (host.SlotAt(place) is Holder holder) return ref holder.Value;
            holder = new Holder(first is null ? default! : first());
            host.SlotAt(place) = holder;
            return ref holder.Value;
        }
    }

    private sealed class Holder(T value)
    {
        public T Value = value;
    }
}
