using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Yorunami.Engine;

/// <summary>
/// Generic code is compiled anew for each value type that it works with, the library's too: lists of pairs, queries over structs,
/// sets of an enumeration's values. What a method will need of it shows in the method's own code.
/// </summary>
internal sealed class CalledGenerics
{
    /// <summary>The tables that a call's token points to when the callee, or its class, is a generic one.</summary>
    private const int References = 0x0A, Instantiations = 0x2B;

    /// <summary>What a query is asked through its base class.</summary>
    private static readonly string[] AskedOfQueries =
        ["MoveNext", "get_Current", "Dispose", "Clone", "ToList", "ToArray", "TryGetFirst", "TryGetLast"];

    private static readonly Dictionary<short, OpCode> Operations = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(operation => operation.Value);

    private readonly ConcurrentDictionary<(Module, int), bool> plainCalls = [];
    private readonly ConcurrentDictionary<MethodBase, bool> compiled = [];

    public void CompileFor(MethodBase caller)
    {
        if (caller.GetMethodBody()?.GetILAsByteArray() is not { } code) return;
        var (ofType, own) = (caller.DeclaringType!.GetGenericArguments(), ArgumentsOf(caller));
        foreach (var token in CallsIn(code))
        {
            // A caller that isn't generic itself means the same by a token as all others.
            if (ofType is [] && own is [] && !plainCalls.TryAdd((caller.Module, token), true)) continue;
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
        if (!method.IsConstructor || type.IsValueType) return;
        foreach (var other in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (other is { IsVirtual: true, IsGenericMethod: false } && IsCalledUnseen(other)) Compile(other);
    }

    private static bool IsCalledUnseen(MethodInfo method) =>
        method.Name.EndsWith(">.GetEnumerator") || (!method.DeclaringType!.IsVisible && AskedOfQueries.Contains(method.Name));

    private static Type[] ArgumentsOf(MethodBase method) => method.IsGenericMethod ? method.GetGenericArguments() : [];

    private static IEnumerable<int> CallsIn(byte[] code)
    {
        for (var at = 0; at < code.Length;)
        {
            var operation = Operations[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            at += operation.Size;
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
