using Mono.Cecil;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;

namespace Yorunami.Content.Tests;

/// <summary>
/// Goes through the instructions of one method as if it ran, with holders in place of values. So it learns what is put where, and
/// tells the flow.
/// </summary>
internal sealed class MethodWalk(TextFlow flow, MethodDefinition method)
{
    private readonly Holder[] locals = [.. method.Body.Variables.Select(_ => new Holder())];

    // What lies on the stack at each instruction to which something jumps.
    private readonly Dictionary<Instruction, Holder[]> stacksAtJumps = [];

    private List<Holder> stack = [];

    public void Run()
    {
        method.Body.SimplifyMacros();
        foreach (var handler in method.Body.ExceptionHandlers.Where(each => each.HandlerType != ExceptionHandlerType.Finally))
        {
            // A handler begins with the exception on the stack.
            Holder[] exception = [new Holder()];
            stacksAtJumps[handler.HandlerStart] = exception;
            if (handler.FilterStart is not null) stacksAtJumps[handler.FilterStart] = exception;
        }

        // Whether the instruction before this one leads on to it.
        var fallsThrough = true;
        foreach (var step in method.Body.Instructions)
        {
            if (stacksAtJumps.ContainsKey(step))
            {
                if (fallsThrough) JumpTo(step);
                stack = [.. stacksAtJumps[step]];
            }

            Take(step);
            foreach (var target in TargetsOf(step)) JumpTo(target);
            fallsThrough = step.OpCode.FlowControl is not (FlowControl.Branch or FlowControl.Return or FlowControl.Throw);
            if (!fallsThrough) stack.Clear();
        }
    }

    private static bool IsTuple(TypeReference type) => type.Name.StartsWith("ValueTuple`");

    private static bool IsOurs(TypeReference type) => type.FullName.StartsWith(nameof(Yorunami));

    // The instructions to which this one may jump.
    private static Instruction[] TargetsOf(Instruction step) => step.Operand switch
    {
        Instruction[] several => several,
        Instruction one => [one],
        _ => [],
    };

    // Adds what lies on the stack now to what may lie there at the target.
    private void JumpTo(Instruction target)
    {
        if (!stacksAtJumps.TryGetValue(target, out var there))
        {
            there = [.. stack.Select(_ => new Holder())];
            stacksAtJumps[target] = there;
        }

        foreach (var (joined, arriving) in there.Zip(stack)) joined.Sources.Add(arriving);
    }

    // Does with the stack what the instruction does.
    private void Take(Instruction step)
    {
        switch (step.OpCode.Code, step.Operand)
        {
            case (Code.Ldstr, _):
                flow.Literals.Add(new Literal(method, step));
                stack.Add(new Holder { Literal = flow.Literals[^1] });
                break;
            case (Code.Dup, _): stack.Add(stack[^1]); break;
            case (Code.Ldloc or Code.Ldloca, VariableDefinition local): stack.Add(locals[local.Index]); break;
            case (Code.Stloc, VariableDefinition local): locals[local.Index].Sources.Add(Pop()); break;
            case (Code.Ldarg or Code.Ldarga, ParameterDefinition { Index: >= 0 and var index }):
                stack.Add(flow.Parameter(method, index));
                break;
            case (Code.Ldfld, FieldReference item) when IsTuple(item.DeclaringType): Pick(item.Name, Pop()); break;
            case (Code.Ldfld or Code.Ldsfld, FieldReference field) when IsOurs(field.DeclaringType):
                Pop(CountOf(step.OpCode.StackBehaviourPop));
                stack.Add(flow.Field(field));
                break;
            case (Code.Stfld or Code.Stsfld, FieldReference field):
                flow.Field(field).Sources.Add(Pop(CountOf(step.OpCode.StackBehaviourPop))[^1]);
                break;
            case (Code.Ldelem_Ref or Code.Ldelem_Any or Code.Ldelema, _): Pick(Holder.Element, Pop(2)[0]); break;
            case (Code.Stelem_Ref or Code.Stelem_Any, _):
                // The array, an index and the value.
                var taken = Pop(3);
                taken[0].Parts.Add((Holder.Element, taken[2]));
                break;
            case (Code.Call or Code.Callvirt or Code.Newobj, MethodReference called):
                Invoke(called, step.OpCode == OpCodes.Newobj);
                break;
            case (Code.Ret, _): flow.Result(method).Sources.AddRange(stack); break;
            default:
                Pop(CountOf(step.OpCode.StackBehaviourPop));
                if (step.OpCode.StackBehaviourPush != StackBehaviour.Push0) stack.Add(new Holder());
                break;
        }
    }

    private void Invoke(MethodReference called, bool creates)
    {
        var arguments = Pop(called.Parameters.Count);
        var subject = called.HasThis && !creates ? Pop() : new Holder();
        flow.Calls.Add(new Call(method, called, arguments));
        foreach (var (index, argument) in arguments.Index())
        {
            if (IsOurs(called.DeclaringType)) flow.Parameter(called, index).Sources.Add(argument);
            else if (IsTuple(called.DeclaringType) && called.Name == ".ctor") subject.Parts.Add(($"Item{index + 1}", argument));
        }

        if (creates)
        {
            stack.Add(subject);
            return;
        }

        if (called.ReturnType.GetElementType().MetadataType == MetadataType.Void) return;

        // What a generic method gives back differs from caller to caller.
        stack.Add(called.ReturnType.ContainsGenericParameter ? new Holder() : flow.Result(called));
    }

    // Puts a part of an array or a tuple onto the stack.
    private void Pick(string part, Holder whole) => stack.Add(new Holder { Picks = part, Sources = [whole] });

    private Holder Pop() => Pop(1)[0];

    private Holder[] Pop(int count)
    {
        var taken = stack[^count..].ToArray();
        stack.RemoveRange(stack.Count - count, count);
        return taken;
    }

    // How many values an instruction takes from the stack. The names list them one by one: "Popref_popi_pop1" takes three.
    private int CountOf(StackBehaviour taken) => taken switch
    {
        StackBehaviour.Pop0 => 0,
        StackBehaviour.PopAll or StackBehaviour.Varpop => stack.Count,
        _ => taken.ToString().Count('_') + 1,
    };
}
