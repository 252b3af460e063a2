namespace Yorunami.Engine;

/// <summary>
/// A value that each host has for itself, and that ends with it. It takes the place of a static field, which all games in one
/// process would share. Keep it in a static readonly field.
/// </summary>
/// <param name="first">Makes the value when a host first asks for it. Without it, the type's default is taken.</param>
public sealed class PerHost<T>(Func<T>? first = null)
{
    private readonly int slot = Host.NewSlot();

    public ref T Value
    {
        get
        {
            var host = Host.Current;
            if (host.SlotAt(slot) is Holder holder) return ref holder.Value;

            // While the value is made, the host may get more slots, and move them all. So the slot is looked up anew.
            holder = new Holder(first is null ? default! : first());
            host.SlotAt(slot) = holder;
            return ref holder.Value;
        }
    }

    private sealed class Holder(T value)
    {
        public T Value = value;
    }
}
