namespace Yorunami.Engine;

/// <summary>Reads an attribute. It belongs to the object itself, to one of its components, or to an object below it.</summary>
internal static class SettingReader
{
    /// <summary>
    /// Whether a setting must be read before the others. Components must exist before their members are set, and a rectangle must
    /// have its place before its anchors change.
    /// </summary>
    public static bool ComesFirst(Setting setting)
    {
        var nameWithoutPath = setting.Name[(setting.Name.LastIndexOf('.') + 1)..];
        return nameWithoutPath is "with" or "at";
    }

    public static Type RequiredComponent(string name) =>
        Host.Service<TemplateVocabulary>().ComponentNamed(name) ?? throw new FormatException($"there is no component {name}");

    public static void Read(ObjectPlan plan, Setting setting) => Read(plan, setting, scope: plan);

    // The scope is the object on which the attribute is written. If the value names another object, the search begins there.
    private static void Read(ObjectPlan plan, Setting setting, ObjectPlan scope)
    {
        if (setting.Name.Split('.', 2) is not [var prefix, var rest])
        {
            if (!TryReadOwn(plan, setting)) ReadMember(plan.Components, setting, scope);
        }
        else if (char.IsUpper(prefix[0]) && Host.Service<TemplateVocabulary>().ComponentNamed(prefix) is { } type)
        {
            // As in "Image.color".
            ReadMember([plan.GetOrAdd(type, setting.Origin)], setting with { Name = rest }, scope);
        }
        else
        {
            // As in "title.color", for the object "title" below this one.
            var below = plan.FindBelow(prefix)
                ?? throw new FormatException($"'{prefix}' is neither a component nor an object below");
            Read(below, setting with { Name = rest }, scope);
        }
    }

    private static bool TryReadOwn(ObjectPlan plan, Setting setting)
    {
        var value = setting.Value;
        switch (setting.Name)
        {
            case "name": plan.Name = value; break;
            case "active": plan.Active = PlainValues.Parse<bool>(value); break;
            case "layer": plan.Layer = PlainValues.Parse<int>(value); break;
            case "at": plan.Placement.SetPlace(value); break;
            case "anchor": plan.Placement.SetAnchors(value, plan.ParentSize); break;
            case "pivot": plan.Placement.SetPivot(value); break;
            case "position": plan.Placement.LocalPosition = PlainValues.Parse<Vector3>(value); break;
            case "rotation": plan.Placement.Angles = Rotation(value); break;
            case "scale": plan.Placement.Scale = Scale(value); break;
            case "with": AddComponents(plan, setting); break;
            default: return false;
        }
        return true;
    }

    private static void AddComponents(ObjectPlan plan, Setting setting)
    {
        foreach (var name in PlainValues.Words(setting.Value)) plan.GetOrAdd(RequiredComponent(name), setting.Origin);
    }

    private static void ReadMember(List<ComponentPlan> components, Setting setting, ObjectPlan scope)
    {
        foreach (var component in components)
        {
            var spelledOut = SpellOutKey(component.Type, setting);
            if (MemberFor(component.Type, spelledOut.Name) is not { } member) continue;
            component.Settings[member] = (spelledOut, scope);
            return;
        }
        var classes = string.Join(" or ", components.Select(component => component.Type.Name).DefaultIfEmpty("an empty object"));
        throw new FormatException($"'{setting.Name}' is no member of {classes}");
    }

    // The attribute "key" is short for a "text" that is a language key, unless the component has a member named "key".
    private static Setting SpellOutKey(Type component, Setting setting)
    {
        if (setting.Name != "key" || Member.Of(component, "key") is not null) return setting;
        return setting with { Name = "text", Value = Values.LanguageKeyMark + setting.Value };
    }

    // The attribute "text" sets the Value of a Text. Any other attribute has the name of its member.
    private static Member? MemberFor(Type component, string attribute)
    {
        var isValueOfText = attribute == "text" && component.IsAssignableTo(typeof(Text));
        return Member.Of(component, isValueOfText ? nameof(Text.Value) : attribute);
    }

    private static Vector3 Rotation(string text) =>
        PlainValues.Numbers(text) is [var z] ? new Vector3(0, 0, z) : PlainValues.Parse<Vector3>(text);

    private static Vector3 Scale(string text) =>
        PlainValues.Numbers(text) is [var x, var y] ? new Vector3(x, y, 1) : PlainValues.Parse<Vector3>(text);
}
