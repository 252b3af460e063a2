using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Yorunami.Engine;

/// <summary>
/// Compiles the generic code that a method calls. Such code, also that of .NET itself, is compiled anew for each value type that
/// it is used with: a list of pairs, a query over structs, a set of an enum's values. Which ones a method needs can be read from
/// its own code.
/// </summary>
internal sealed class CalledGenerics
{
    /// <summary>
    /// The numbers of the tables in which an assembly lists generic callees. The highest byte of a call's token is such a number.
    /// </summary>
    private const int References = 0x0A, Instantiations = 0x2B;

    /// <summary>
    /// The methods that LINQ calls on its own query objects, through their base class. No code shows which class is meant, so
    /// they are compiled for every query object that is created.
    /// </summary>
    private static readonly string[] CalledOnLinqQueries =
        ["MoveNext", "get_Current", "Dispose", "Clone", "ToList", "ToArray", "TryGetFirst", "TryGetLast"];

    private static readonly Dictionary<short, OpCode> Operations = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(operation => operation.Value);

    // The tokens that were found so far in code that isn't generic itself, with their modules.
    private readonly ConcurrentDictionary<(Module, int), bool> plainCalls = [];
    private readonly ConcurrentDictionary<MethodBase, bool> compiled = [];

    public void CompileFor(MethodBase caller)
    {
        if (caller.GetMethodBody()?.GetILAsByteArray() is not { } code) return;
        var ofType = caller.DeclaringType!.GetGenericArguments();
        var own = ArgumentsOf(caller);
        var isGeneric = ofType.Length + own.Length > 0;
        foreach (var token in CallsIn(code))
        {
            // Outside generic code, the same token always means the same callee, which is compiled only once.
            var isKnown = !isGeneric && !plainCalls.TryAdd((caller.Module, token), true);
            if (isKnown) continue;

            Compile(caller.Module.ResolveMethod(token, ofType, own)!);
        }
    }

    private void Compile(MethodBase method)
    {
        var type = method.DeclaringType!;
        Type[] arguments = [.. type.GetGenericArguments(), .. ArgumentsOf(method)];
        if (!Array.Exists(arguments, argument => argument.IsValueType) || method.GetMethodBody() == null) return;
        if (!compiled.TryAdd(method, true)) return;
        RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. arguments.Select(argument => argument.TypeHandle)]);
        CompileFor(method);

        // Whoever creates an object will also call methods of it that the code doesn't show.
        if (!method.IsConstructor || type.IsValueType) return;
        foreach (var other in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (other is { IsVirtual: true, IsGenericMethod: false } && IsCalledUnseen(other)) Compile(other);
    }

    private static bool IsCalledUnseen(MethodInfo method)
    {
        // Loops and queries call the method "IEnumerable<T>.GetEnumerator" of a collection without naming its class.
        if (method.Name.EndsWith(">.GetEnumerator")) return true;

        // Unlike lists and other collections, LINQ's query objects have classes that aren't public.
        var mayBeLinqQuery = !method.DeclaringType!.IsVisible;
        return mayBeLinqQuery && CalledOnLinqQueries.Contains(method.Name);
    }

    private static Type[] ArgumentsOf(MethodBase method) => method.IsGenericMethod ? method.GetGenericArguments() : [];

    // The tokens of all generic callees in a method's code.
    private static IEnumerable<int> CallsIn(byte[] code)
    {
        for (var at = 0; at < code.Length;)
        {
            // The number of an operation has one byte or, if that is 0xFE, a second one.
            var operation = Operations[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            at += operation.Size;

            // The highest byte of a token comes last.
            if (operation.OperandType == OperandType.InlineMethod && code[at + 3] is References or Instantiations)
                yield return BitConverter.ToInt32(code, at);
            at += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
