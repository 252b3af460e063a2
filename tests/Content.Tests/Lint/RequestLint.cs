using Mono.Cecil;
using Yorunami.ServerRig;

namespace Yorunami.Content.Tests;

/// <summary>Whatever the client can ask, the server answers, whether a screen asks it or not.</summary>
public sealed class RequestLint : ContentLint
{
    [Fact]
    public void EveryPathThatTheClientNamesIsServed()
    {
        using var server = new TestServer();
        var named = typeof(ApiPaths).GetFields().Select(field => (string)field.GetValue(null)!).ToHashSet();
        var paths = TextFlow.Client.Literals.FindAll(text => text.Value is ['/', _, ..]
            && (named.Contains(text.Value) || text.Place.StartsWith("Client/Net/Requests/")));

        Assert.Contains(paths, path => path.Value == ApiPaths.PLAYER_LOGIN);
        Report(
            from path in paths
            where !server.Serves(path.Value)
            select $"{path.Place}: the server has no handler for {path.Value}");
    }

    /// <summary>Or nobody would hear how it ended.</summary>
    [Fact]
    public void RequestsAreOnlyAsked()
    {
        var code = CompiledCode.Client;
        Report(
            from method in code.Methods
            where !IsHowRequestsAreMade(method.DeclaringType)
            from step in CompiledCode.StepsOf(method)
            where step.Operand is GenericInstanceMethod { Name: "Add" or "GetOrAdd" or "addAPItoObject", GenericArguments: [var taken] }
                && Bounds(taken).Any(IsRequest)
            select $"{CompiledCode.PlaceOf(method, step)}: send it with Ask");

        static bool IsHowRequestsAreMade(TypeReference type) => type.Name is nameof(Asking) or nameof(NetworkController);
        bool IsRequest(TypeReference type) => code.Own(type) is { } own
            && code.AncestorsOf(own).Prepend(own).Any(each => each.Name == nameof(NoReturnSendServiceAPI));
        static IEnumerable<TypeReference> Bounds(TypeReference type) =>
            type is GenericParameter open ? open.Constraints.Select(bound => bound.ConstraintType) : [type];
    }
}
