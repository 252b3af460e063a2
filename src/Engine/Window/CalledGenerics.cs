using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Yorunami.Engine;

/// <summary>
/// Compiles the generic code that a method calls, so that the method's first call doesn't delay a frame. Generic code is compiled
/// anew for each value type with which it is used, such as for a list of pairs or a query over structs. This is so even for the
/// code of .NET itself. To find the generic code that a method calls, this class reads the method's own code.
/// </summary>
internal sealed class CalledGenerics
{
    // The numbers of the two tables of an assembly that list, among others, the generic methods that it calls. Each call has a
    // token of four bytes, and the highest byte is the number of a table.
    private const int MemberRef = 0x0A, MethodSpec = 0x2B;

    private static readonly string[] CalledOnLinqQueries =
        ["MoveNext", "get_Current", "Dispose", "Clone", "ToList", "ToArray", "TryGetFirst", "TryGetLast"];

    private static readonly Dictionary<short, OpCode> Operations = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(operation => operation.Value);

    // The calls that were found so far in code that isn't generic itself. Each is a module and a token.
    private readonly ConcurrentDictionary<(Module, int), bool> plainCalls = [];
    private readonly ConcurrentDictionary<MethodBase, bool> compiled = [];

    public void CompileFor(MethodBase caller)
    {
        if (caller.GetMethodBody()?.GetILAsByteArray() is not { } code) return;
        var typeArguments = caller.DeclaringType!.GetGenericArguments();
        var methodArguments = ArgumentsOf(caller);
        var isGeneric = typeArguments.Length + methodArguments.Length > 0;
        foreach (var token in GenericCallTokensIn(code))
        {
            // Outside generic code, a token always means the same method. It was compiled when the token was first found.
            if (!isGeneric)
            {
                var isNew = plainCalls.TryAdd((caller.Module, token), true);
                if (!isNew) continue;
            }

            Compile(caller.Module.ResolveMethod(token, typeArguments, methodArguments)!);
        }
    }

    private void Compile(MethodBase method)
    {
        var type = method.DeclaringType!;
        Type[] arguments = [.. type.GetGenericArguments(), .. ArgumentsOf(method)];
        var usesValueType = Array.Exists(arguments, argument => argument.IsValueType);
        if (!usesValueType || method.GetMethodBody() == null) return;
        if (!compiled.TryAdd(method, true)) return;

        RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. arguments.Select(argument => argument.TypeHandle)]);
        CompileFor(method);

        // Code that creates an object can also call the object's methods through a base class or an interface. Such calls don't
        // name the object's class, so these methods are compiled now. Calls on a struct usually name the struct.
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

    private static IEnumerable<int> GenericCallTokensIn(byte[] code)
    {
        for (var at = 0; at < code.Length;)
        {
            // The number of an operation has one byte, or two if the first is 0xFE.
            var number = code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at];
            var operation = Operations[number];
            at += operation.Size;

            // The highest of a token's four bytes comes last.
            if (operation.OperandType == OperandType.InlineMethod && code[at + 3] is MemberRef or MethodSpec)
                yield return BitConverter.ToInt32(code, at);

            var operandBytes = operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,

                // A switch has the number of its targets, and then the targets.
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
            at += operandBytes;
        }
    }
}
