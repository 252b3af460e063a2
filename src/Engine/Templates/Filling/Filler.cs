namespace Yorunami.Engine;

/// <summary>
/// Works out, for one object of a template, what must be done whenever the template is copied: set the written values, bind
/// handlers, fill wired fields and add clips.
/// </summary>
internal sealed class Filler(ObjectPlan plan, Faults faults)
{
    private readonly List<(Origin, Action<SceneObject[]>)> steps = [];

    /// <summary>
    /// The steps to run for each new copy, with their lines in the template. A step is given all objects of the copy.
    /// </summary>
    public List<(Origin, Action<SceneObject[]>)> Steps()
    {
        foreach (var component in plan.Components)
        {
            foreach (var member in Member.WiredOf(component.Type).Where(member => !component.Settings.ContainsKey(member)))
                faults.Guard(component.Origin, () => AddWire(component, member));
            foreach (var (member, (setting, scope)) in component.Settings)
                faults.Guard(setting.Origin, () => AddSetting(component, member, setting, scope));
        }
        foreach (var clip in plan.Clips.Values)
            steps.Add((clip.Origin, copy => copy[plan.Index].Get<Animator>()!.Clips.Add(clip.MadeWith(copy, faults))));
        return steps;
    }

    // The scope is the object on which the setting is written: the component's own or one above it. Names in the setting are
    // searched from there.
    private void AddSetting(ComponentPlan component, Member member, Setting setting, ObjectPlan scope)
    {
        var values = new Values(scope, setting.Origin, faults);
        if (!member.IsSignal)
        {
            AddValue(component, member, values.Read(setting.Value, member.Type), setting.Origin);
            return;
        }

        foreach (var call in setting.Value.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var handler = Handler.Find(call, member.Type, scope, values);
            steps.Add((setting.Origin, copy => handler.Bind((SignalBase)member.Get(component.In(copy))!, copy)));
        }
    }

    private void AddWire(ComponentPlan component, Member member)
    {
        if (FindWiredValue(member) is { } found)
        {
            AddValue(component, member, found, component.Origin);
            return;
        }
        if (member.MayStayEmpty) return;

        var field = $"{component.Type.Name}.{member.Name}";
        throw new FormatException($"{field} is left unwired: no object below has its name and type");
    }

    private void AddValue(ComponentPlan component, Member member, ValueSource value, Origin origin) =>
        steps.Add((origin, copy => member.Set(component.In(copy), value(copy))));

    // The value of a wired field: the nearest object below that has the field's name and type. If there is none, it is the
    // object's own component of that type. A list gets the children of the object with its name.
    private ValueSource? FindWiredValue(Member member)
    {
        var named = plan.Descendants().Where(below => IsSameName(below.Name, member.Name));
        var found = named.Select(below => ReferenceTo(below, member.Type)).FirstOrDefault(source => source is not null);
        if (found is not null) return found;

        var own = plan.Get(member.Type);
        if (own is null) return null;
        return copy => own.In(copy);
    }

    private static ValueSource? ReferenceTo(ObjectPlan target, Type type)
    {
        if (Values.ElementOf(type) is not { } element) return Values.Reference(target, type);

        var children = target.Children.Select(child => Values.Reference(child, element)).OfType<ValueSource>();
        return Values.List(type, [.. children]);
    }

    private static bool IsSameName(string a, string b) => Bare(a).Equals(Bare(b), StringComparison.OrdinalIgnoreCase);

    // Some fields have a prefix, as in "m_title" or "_title", that the names of objects lack.
    private static string Bare(string name) => name.StartsWith("m_", StringComparison.Ordinal) ? name[2..] : name.TrimStart('_');
}
