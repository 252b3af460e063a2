using Mono.Cecil;

namespace Yorunami.Content.Tests;

/// <summary>
/// Follows written texts through variables, conditions, helpers, fields, arrays and tuples to where they are used, so that no
/// helper has to be listed. What is put together at run time, or passes through a collection or a delegate, is lost from sight.
/// </summary>
internal sealed class TextFlow
{
    private const int DeepestNesting = 3, ResultSlot = -1, FieldSlot = -2;
    private static readonly Lazy<TextFlow> OfClient = new(() => new TextFlow(CompiledCode.Client));

    private readonly Dictionary<(string Member, int Slot), Holder> holders = [];

    public TextFlow(CompiledCode code)
    {
        foreach (var method in code.Methods)
        {
            if (method.HasBody) new MethodWalk(this, method).Run();
            if (method.IsVirtual) LinkOverride(method, code);
        }
    }

    public static TextFlow Client => OfClient.Value;

    public List<Literal> Literals { get; } = [];

    public List<Call> Calls { get; } = [];

    public Holder Parameter(MethodReference method, int index) => HolderOf(CompiledCode.KeyOf(method), index);

    public Holder Result(MethodReference method) => Parameter(method, ResultSlot);

    public Holder Field(FieldReference field) =>
        HolderOf($"{field.DeclaringType.GetElementType().FullName}.{field.Name}", FieldSlot);

    /// <summary>The texts that can arrive in these holders.</summary>
    public static HashSet<Literal> Into(IEnumerable<Holder> ends)
    {
        HashSet<Literal> found = [];
        HashSet<(Holder, string, string?)> seen = [];
        foreach (var end in ends) Visit(end, [], null);
        return found;

        // "wanted" names the parts to take, outermost first, of whatever arrives here.
        // A method that hands an argument back would mix up its callers, so its result is not followed that far.
        void Visit(Holder holder, string[] wanted, string? resultOf)
        {
            if (holder.IsResult) resultOf = holder.Method;
            else if (holder.Method is { } method && method == resultOf) return;
            if (wanted.Length > DeepestNesting || !seen.Add((holder, string.Concat(wanted), resultOf))) return;
            if (holder.Literal is { Value.Length: > 0 } literal && wanted is []) found.Add(literal);
            foreach (var source in holder.Sources)
                Visit(source, holder.Picks is null ? wanted : [holder.Picks, .. wanted], resultOf);
            foreach (var (name, value) in holder.Parts)
                if (wanted is [var next, .. var rest] && next == name) Visit(value, rest, resultOf);
        }
    }

    private Holder HolderOf(string member, int slot) => holders.TryGetValue((member, slot), out var holder)
        ? holder
        : holders[(member, slot)] = new Holder { Method = slot == FieldSlot ? null : member, IsResult = slot == ResultSlot };

    private void LinkOverride(MethodDefinition method, CompiledCode code)
    {
        foreach (var inherited in code.AncestorsOf(method.DeclaringType).SelectMany(type => type.Methods))
        {
            if (inherited.Name != method.Name || inherited.Parameters.Count != method.Parameters.Count) continue;
            Result(inherited).Sources.Add(Result(method));
            for (var i = 0; i < method.Parameters.Count; i++) Parameter(method, i).Sources.Add(Parameter(inherited, i));
        }
    }
}
