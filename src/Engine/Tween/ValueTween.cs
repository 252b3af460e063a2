/*
 * Blends from a value read through get towards end, and passes each result to set.
 */
namespace Yorunami.Engine;

internal sealed class ValueTween<T>(
    EngineObject owner, Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> blend)
    : Tween(owner, seconds) where T : struct
{
    private T start;

    private protected override void ReadStartValue() => start = get();

    private protected override void TurnRound()
    {
        start = end;
        // Read before set overwrites the present value, which becomes the new end.
        end = get();
        set(start);
    }

    private protected override void Show(float share) => set(share == 1 ? end : blend(start, end, share));
}
