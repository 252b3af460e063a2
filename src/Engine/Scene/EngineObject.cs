using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Yorunami.Engine;

/// <summary>
/// An object that can be destroyed while others still refer to it. From then on it reads as none: <c>x == null</c> is true.
/// <c>?.</c>, <c>??</c> and <c>is null</c> never see that; use <see cref="IsAlive"/> there.
/// </summary>
public abstract class EngineObject
{
    protected internal bool IsGone { get; protected set; }

    public static bool IsAlive([NotNullWhen(true)] object? thing) => thing is not (null or EngineObject { IsGone: true });

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (a is null) return b is null || b.IsGone;
        if (b is null) return a.IsGone;
        return ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public sealed override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public sealed override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
}
