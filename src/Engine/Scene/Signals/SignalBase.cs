using System.Collections.Immutable;
using System.Reflection;

namespace Yorunami.Engine;

/// <summary>What all listener lists share: the handlers bound by a template, which are copied and outlast "remove all".</summary>
public abstract class SignalBase
{
    private ImmutableArray<Binding> bindings = [];

    /// <summary>Those added at run time.</summary>
    internal abstract int ListenerCount { get; }

    /// <summary>Binds a method without parameters, or with one: it gets the fixed argument, else the signal's value.</summary>
    public void Bind(Component target, MethodInfo method, object? fixedArgument = null) =>
        bindings = bindings.Add(new Binding(target, method, method.GetParameters().Length == 1, fixedArgument));

    internal void CopyBindings(SignalBase original, Func<Component, Component> twinOf) =>
        bindings = [.. original.bindings.Select(binding => binding with { Target = twinOf(binding.Target) })];

    private protected void CallBindings<T>(T value)
    {
        foreach (var (target, method, takesArgument, fixedArgument) in bindings)
        {
            if (target == null) continue;
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, takesArgument ? [fixedArgument ?? value] : null, null);
        }
    }

    private sealed record Binding(Component Target, MethodInfo Method, bool TakesArgument, object? FixedArgument);
}
