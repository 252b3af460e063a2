using System.Reflection;
using System.Text.RegularExpressions;

namespace Yorunami.Engine;

/// <summary>A method that a template binds to a signal, written as "Method", "Method(argument)" or "object.Method".</summary>
internal sealed partial class Handler(ComponentPlan target, MethodInfo method, ValueSource? argument)
{
    /// <param name="scope">
    /// The object on which the text is written. If the text names no object, the method is searched on this object, and then on
    /// the objects above it.
    /// </param>
    public static Handler Find(string text, Type signal, ObjectPlan scope, Values values)
    {
        var call = Call().Match(text);
        var path = call.Groups["path"];
        var argument = call.Groups["argument"];
        var signalValueType = signal.GenericTypeArguments.FirstOrDefault();
        var holders = path.Success ? [scope.Find(path.Value)] : scope.SelfAndAncestors();
        var fitting =
            from holder in holders
            from component in holder.Components
            from method in MethodsOf(component.Type, call.Groups["method"].Value)
            where Fits(method, argument.Success, signalValueType)
            let value = argument.Success ? values.Read(argument.Value, method.GetParameters()[0].ParameterType) : null
            select new Handler(component, method, value);
        return fitting.FirstOrDefault()
            ?? throw new FormatException($"no component here or above has a method that fits '{text}'");
    }

    public void Bind(SignalBase signal, SceneObject[] copy) => signal.Bind(target.In(copy), method, argument?.Invoke(copy));

    /// <summary>All methods with the given name in a class and its base classes, private methods included.</summary>
    public static IEnumerable<MethodInfo> MethodsOf(Type? type, string name) => type is null
        ? []
        : type.GetMember(name, MemberTypes.Method, Member.Declared).Cast<MethodInfo>().Concat(MethodsOf(type.BaseType, name));

    // Whether the method takes what it would get: the written argument or, without one, the signal's value. A method without
    // parameters needn't take the signal's value.
    private static bool Fits(MethodInfo method, bool hasArgument, Type? signalValueType) => method.GetParameters() switch
    {
        [] => !hasArgument,
        [var only] => hasArgument || only.ParameterType.IsAssignableFrom(signalValueType),
        _ => false,
    };

    [GeneratedRegex(@"^((?<path>[^(]+)\.)?(?<method>\w+)(\((?<argument>.+)\))?$")]
    private static partial Regex Call();
}
