using System.Reflection;
using System.Text.RegularExpressions;

namespace Yorunami.Engine;

/// <summary>Works out the steps that fill the components of one object: written values, bound handlers, wired fields.</summary>
internal sealed partial class Filler(ObjectPlan plan, Faults faults)
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly List<(Origin, Action<SceneObject[]>)> steps = [];

    public List<(Origin, Action<SceneObject[]>)> Steps()
    {
        foreach (var component in plan.Components)
        {
            foreach (var member in Member.WiredOf(component.Type).Where(member => !component.Settings.ContainsKey(member)))
                faults.Guard(component.Origin, () => AddValue(component, member, Wire(component, member), component.Origin));
            foreach (var (member, (setting, scope)) in component.Settings)
                faults.Guard(setting.Origin, () => AddSetting(component, member, setting, scope));
        }
        foreach (var clip in plan.Clips.Values)
            steps.Add((clip.Origin, copy => copy[plan.Index].Get<Animator>()!.Clips.Add(clip.For(copy, faults))));
        return steps;
    }

    private void AddSetting(ComponentPlan component, Member member, Setting setting, ObjectPlan scope)
    {
        if (!member.IsSignal)
        {
            AddValue(component, member, new Values(scope, setting.Origin, faults).Read(setting.Value, member.Type), setting.Origin);
            return;
        }
        foreach (var call in setting.Value.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            AddHandler(component, member, setting with { Value = call }, scope);
    }

    private void AddValue(ComponentPlan component, Member member, ValueSource value, Origin origin) =>
        steps.Add((origin, copy => member.Set(component.In(copy), value(copy))));

    private void AddHandler(ComponentPlan component, Member signal, Setting setting, ObjectPlan scope)
    {
        var call = Call().Match(setting.Value);
        var (path, name, argument) = (call.Groups["path"], call.Groups["method"].Value, call.Groups["argument"]);
        var given = signal.Type.GenericTypeArguments.FirstOrDefault();
        var (target, method) = (path.Success ? [scope.Find(path.Value)] : scope.SelfAndAncestors())
            .SelectMany(holder => holder.Components)
            .SelectMany(holder => MethodsOf(holder.Type, name).Select(found => (Target: holder, Method: found)))
            .FirstOrDefault(candidate => Fits(candidate.Method, argument.Success, given));
        if (method is null) throw new FormatException($"no component here or above has a method that fits '{setting.Value}'");

        var value = argument.Success ? new Values(scope, setting.Origin, faults).Read(argument.Value, method.GetParameters()[0].ParameterType) : null;
        steps.Add((setting.Origin, copy => ((SignalBase)signal.Get(component.In(copy))!).Bind(target.In(copy), method, value?.Invoke(copy))));
    }

    private static IEnumerable<MethodInfo> MethodsOf(Type? type, string name) =>
        type is null ? [] : type.GetMember(name, MemberTypes.Method, Declared).Cast<MethodInfo>().Concat(MethodsOf(type.BaseType, name));

    private static bool Fits(MethodInfo method, bool hasArgument, Type? given) => method.GetParameters() switch
    {
        [] => !hasArgument,
        [var only] => hasArgument || only.ParameterType.IsAssignableFrom(given),
        _ => false,
    };

    /// <summary>The nearest object below that is named as the field; for a list, its children; else the object's own component.</summary>
    private ValueSource Wire(ComponentPlan component, Member member)
    {
        var named = plan.Descendants().Where(candidate => Bare(candidate.Name).Equals(Bare(member.Name), StringComparison.OrdinalIgnoreCase));
        var element = Values.ElementOf(member.Type);
        var found = element is null
            ? named.Select(candidate => Values.Reference(candidate, member.Type)).FirstOrDefault(source => source is not null) ?? Own(member)
            : named.Select(list => Values.List(member.Type, [.. list.Children.Select(child => Values.Reference(child, element)).OfType<ValueSource>()]))
                .FirstOrDefault();
        return found ?? throw new FormatException($"{component.Type.Name}.{member.Name} is left unwired");
    }

    private ValueSource? Own(Member member) => plan.Get(member.Type) is { } own ? own.In : null;

    private static string Bare(string name) => name.StartsWith("m_", StringComparison.Ordinal) ? name[2..] : name.TrimStart('_');

    [GeneratedRegex(@"^((?<path>[^(]+)\.)?(?<method>\w+)(\((?<argument>.+)\))?$")]
    private static partial Regex Call();
}
