using Mono.Cecil;

namespace Yorunami.Content.Tests;

/// <summary>
/// Follows the texts in the code through variables, conditions, methods, fields, arrays and tuples to where they are used. It
/// can't follow a text that is put together at run time, or that passes through a collection or a delegate.
/// </summary>
internal sealed class TextFlow
{
    private const int DeepestNesting = 3;

    // In place of a parameter's index.
    private const int ResultSlot = -1, FieldSlot = -2;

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

    /// <summary>The flow of texts in the client's code.</summary>
    public static TextFlow Client => OfClient.Value;

    /// <summary>All texts that are written in the code.</summary>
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

        // "wanted" names the parts that are taken out of whatever arrives here, the outermost first. "resultOf" is the method
        // whose result is being followed.
        void Visit(Holder holder, string[] wanted, string? resultOf)
        {
            // If a method returns its own argument, the arguments of all its callers would seem to arrive here.
            if (holder.IsResult) resultOf = holder.Method;
            else if (holder.Method is not null && holder.Method == resultOf) return;

            if (wanted.Length > DeepestNesting) return;
            var isNew = seen.Add((holder, string.Concat(wanted), resultOf));
            if (!isNew) return;

            if (holder.Literal is { Value.Length: > 0 } literal && wanted is []) found.Add(literal);
            string[] wantedOfSources = holder.Picks is null ? wanted : [holder.Picks, .. wanted];
            foreach (var source in holder.Sources) Visit(source, wantedOfSources, resultOf);
            if (wanted is not [var next, .. var rest]) return;

            foreach (var (name, value) in holder.Parts)
                if (name == next) Visit(value, rest, resultOf);
        }
    }

    private Holder HolderOf(string member, int slot)
    {
        if (holders.TryGetValue((member, slot), out var known)) return known;

        var holder = new Holder { Method = slot == FieldSlot ? null : member, IsResult = slot == ResultSlot };
        holders[(member, slot)] = holder;
        return holder;
    }

    // Lets a call of an inherited method also lead to the method that overrides it.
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
