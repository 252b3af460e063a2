using System.Xml.Linq;

namespace Yorunami.Engine;

/// <summary>Reads the elements of a template, and of the templates in it, into plans for its objects.</summary>
internal sealed class TemplateReader(Faults faults)
{
    private readonly List<Template> nesting = [];

    // What is still to be done. The next step is on top. With a stack instead of recursion, reading can pause after each step.
    private readonly Stack<(Origin Origin, Action Run)> pending = [];

    /// <summary>Starts to read a template. Each call of <see cref="Advance"/> then reads a small part of it.</summary>
    public void Start(ObjectPlan root, Template template) => ReadInto(root, template);

    /// <summary>Returns false if nothing was left to read.</summary>
    public bool Advance()
    {
        if (!pending.TryPop(out var next)) return false;

        faults.Guard(next.Origin, next.Run);
        return true;
    }

    private void ReadInto(ObjectPlan plan, Template template)
    {
        if (nesting.Exists(outer => outer.File == template.File)) throw new FormatException($"{template.File} contains itself");
        nesting.Add(template);

        // The template's elements come on top of this step. So the step runs once all of them have been read.
        pending.Push((Origin.Of(template, template.Root), () => nesting.Remove(template)));
        ReadObject(plan, template, template.Root);
    }

    private void ReadObject(ObjectPlan plan, Template template, XElement element)
    {
        var origin = Origin.Of(template, element);

        // The tag comes on top, so it is read first. If it names a nested template, the element's own attributes are read after
        // that template, and can change what it says.
        pending.Push((origin, () => ReadContents(plan, template, element)));
        pending.Push((origin, () => ReadTag(plan, element, origin)));
    }

    private void ReadTag(ObjectPlan plan, XElement element, Origin origin)
    {
        var tag = element.Name.LocalName;
        if (tag == "Object") return;

        // A tag with a dot is the path of a template: Kit.MainButton stands for "Kit/MainButton".
        if (tag == "Use") ReadNested(plan, element.Required("template"));
        else if (tag.Contains('.')) ReadNested(plan, tag.Replace('.', '/'));
        else plan.GetOrAdd(SettingReader.RequiredComponent(tag), origin);
    }

    private void ReadNested(ObjectPlan plan, string path)
    {
        var template = Resources.Find<Template>(path) ?? throw new FormatException($"there is no template '{path}'");
        ReadInto(plan, template);
    }

    private void ReadContents(ObjectPlan plan, Template template, XElement element)
    {
        var attributes = new StyleSheet(template).SettingsOf(element, faults);
        var settings = attributes.Where(attribute => !IsAddress(element.Name.LocalName, attribute.Name));
        foreach (var setting in settings.OrderByDescending(SettingReader.ComesFirst))
            faults.Guard(setting.Origin, () => SettingReader.Read(plan, setting));
        foreach (var child in element.Elements().Reverse())
            pending.Push((Origin.Of(template, child), () => ReadChild(plan, template, child)));
    }

    // <Use template="..."> says which template to read, and <Set path="..."> which object to change.
    private static bool IsAddress(string tag, string attribute) =>
        (tag, attribute) is ("Use", "template") or ("Set", "path");

    private void ReadChild(ObjectPlan parent, Template template, XElement element)
    {
        switch (element.Name.LocalName)
        {
            case StyleSheet.Tag:
                break;
            case "Set":
                ReadContents(parent.RequiredBelow(element.Required("path")), template, element);
                break;
            case ClipPlan.Tag:
                var clip = new ClipPlan(parent, template, element);
                parent.GetOrAdd(typeof(Animator), clip.Origin);
                parent.Clips[clip.Name] = clip;
                break;
            case var tag:
                ReadObject(new ObjectPlan(name: tag, parent), template, element);
                break;
        }
    }
}
