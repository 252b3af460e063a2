using System.Collections.Immutable;
using System.Reflection;

namespace Yorunami.Engine;

/// <summary>
/// The part of a signal that calls its handlers: the methods that a template has bound to it. Unlike listeners, which code adds,
/// handlers are copied with their object, and they stay when all listeners are removed.
/// </summary>
public abstract class SignalBase
{
    private ImmutableArray<BoundHandler> handlers = [];

    internal abstract int ListenerCount { get; }

    /// <param name="method">
    /// A method with at most one parameter. The parameter gets the fixed argument. If there is no fixed argument, the parameter
    /// gets the signal's value.
    /// </param>
    public void Bind(Component target, MethodInfo method, object? fixedArgument = null) =>
        handlers = handlers.Add(new BoundHandler(target, method, method.GetParameters().Length == 1, fixedArgument));

    internal void CopyHandlers(SignalBase original, Func<Component, Component> twinOf) =>
        handlers = [.. original.handlers.Select(handler => handler with { Target = twinOf(handler.Target) })];

    private protected void CallHandlers<T>(T value)
    {
        foreach (var (target, method, takesArgument, fixedArgument) in handlers)
        {
            if (target == null) continue;
            object?[]? arguments = takesArgument ? [fixedArgument ?? value] : null;
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
    }

    private sealed record BoundHandler(Component Target, MethodInfo Method, bool TakesArgument, object? FixedArgument);
}
