using Mono.Cecil;
using Mono.Cecil.Cil;
using Yorunami.ServerRig;

namespace Yorunami.Content.Tests;

/// <summary>
/// The server answers every request that the client can send, and the client sends each so that somebody hears its end.
/// </summary>
public sealed class RequestLint : ContentLint
{
    [Fact]
    public void EveryPathThatTheClientNamesIsServed()
    {
        using var server = new TestServer();
        var named = typeof(ApiPaths).GetFields().Select(field => (string)field.GetValue(null)!).ToHashSet();
        var paths = TextFlow.Client.Literals.FindAll(IsPath);

        Assert.Contains(paths, path => path.Value == ApiPaths.PLAYER_LOGIN);
        Report(
            from path in paths
            where !server.Serves(path.Value)
            select $"{path.Place}: the server has no handler for {path.Value}");

        bool IsPath(Literal text)
        {
            if (text.Value is not ['/', _, ..]) return false;
            return named.Contains(text.Value) || text.Place.StartsWith("Client/Net/Requests/");
        }
    }

    /// <summary>Who sends a request in another way than with Ask doesn't hear how it has ended.</summary>
    [Fact]
    public void RequestsAreOnlyAsked()
    {
        var code = CompiledCode.Client;
        Report(
            from method in code.Methods
            where !IsHowRequestsAreMade(method.DeclaringType)
            from step in CompiledCode.StepsOf(method)
            where MakesRequest(step)
            select $"{CompiledCode.PlaceOf(method, step)}: send it with Ask");

        static bool IsHowRequestsAreMade(TypeReference type) => type.Name is nameof(Asking) or nameof(NetworkController);

        bool MakesRequest(Instruction step)
        {
            if (step.Operand is not GenericInstanceMethod { GenericArguments: [var made] } call) return false;
            return call.Name is "Add" or "GetOrAdd" or "addAPItoObject" && BoundsOf(made).Any(IsRequest);
        }

        // The types that a generic parameter must inherit from, or the type itself.
        static IEnumerable<TypeReference> BoundsOf(TypeReference type) =>
            type is GenericParameter open ? open.Constraints.Select(bound => bound.ConstraintType) : [type];

        bool IsRequest(TypeReference type) => code.Own(type) is { } own
            && code.AncestorsOf(own).Prepend(own).Any(each => each.Name == nameof(NoReturnSendServiceAPI));
    }

    /// <summary>
    /// Two objects never go away, so an answer that they have asked for can come when the player is anywhere. It must not open
    /// a screen then.
    /// </summary>
    [Fact]
    public void WhoNeverLeavesAsksForNothingThatLeadsOn()
    {
        var code = CompiledCode.Client;
        var methods = code.Methods.ToLookup(CompiledCode.KeyOf);
        Report(
            from method in code.Methods
            from statement in CompiledCode.StepsOf(method).GroupBy(step => CompiledCode.PlaceOf(method, step))
            where statement.Any(step => step.Operand is MethodReference
            {
                Name: "get_" + nameof(SceneConstant.UIContainer) or "get_" + nameof(SceneConstant.networkController),
            })
            from way in WaysOnFrom(statement.Where(step => step.OpCode == OpCodes.Ldftn))
            select $"{statement.Key}: {way}, wherever the player is by then: let who wants that ask for it");

        // What opens a screen, among all that runs after the answers that are handled here.
        IEnumerable<string> WaysOnFrom(IEnumerable<Instruction> steps)
        {
            HashSet<MethodDefinition> reached = [];
            var next = new Queue<MethodDefinition>(steps.SelectMany(Targets));
            while (next.TryDequeue(out var method))
            {
                if (!reached.Add(method)) continue;
                foreach (var step in CompiledCode.StepsOf(method).Where(step => step.OpCode != OpCodes.Ldftn))
                {
                    if (step.Operand is MethodReference called && IsWayOn(called)) yield return $"{method.Name} opens a screen";
                    foreach (var target in Targets(step)) next.Enqueue(target);
                }
            }
        }

        // The methods that an instruction may call.
        IEnumerable<MethodDefinition> Targets(Instruction step) =>
            step.Operand is MethodReference called ? methods[CompiledCode.KeyOf(called)] : [];

        // Whether a call opens a screen or another scene.
        bool IsWayOn(MethodReference called) => called switch
        {
            GenericInstanceMethod { Name: nameof(InstantiateController.Open), GenericArguments: [var view] } =>
                code.Own(view) is { } own && code.AncestorsOf(own).Any(each => each.Name == nameof(ScreenView)),
            _ => called is { Name: nameof(SceneController.Load), DeclaringType.Name: nameof(SceneController) },
        };
    }
}
