namespace Yorunami.Engine;

/// <summary>
/// A template in which all names are looked up and all values are parsed. To copy it, only the objects must be made and filled.
/// </summary>
internal sealed class Blueprint
{
    private readonly List<ObjectPlan> objects = [];
    private readonly List<(Origin Origin, Action<SceneObject[]> Run)> steps = [];
    private readonly IEnumerator<bool> work;

    public Blueprint(Template template) => work = WorkOut(template).GetEnumerator();

    public Faults Faults { get; } = new();

    /// <summary>
    /// Reads a small part of the template. Returns false once nothing is left; only then can <see cref="Build"/> be called.
    /// </summary>
    public bool Advance() => work.MoveNext();

    /// <summary>Makes a copy as a draft: hooks of its components, such as OnCreated, have not run yet.</summary>
    public SceneObject Build(string name, SceneObject? parent)
    {
        var made = new SceneObject[objects.Count];
        foreach (var plan in objects)
        {
            var thing = plan.Parent is null
                ? SceneObject.Draft(name, parent)
                : new SceneObject(plan.Name, made[plan.Parent.Index]);
            made[plan.Index] = thing;
            plan.ApplyTo(thing);
        }
        foreach (var (origin, run) in steps)
        {
            try
            {
                run(made);
            }
            catch (Exception error)
            {
                Faults.Add(origin, error.GetBaseException().Message);
            }
        }
        return made[0];
    }

    // Each item is a small part of the work. Its value has no meaning.
    private IEnumerable<bool> WorkOut(Template template)
    {
        var root = new ObjectPlan(template.Name, parent: null);
        var reader = new TemplateReader(Faults);
        reader.Start(root, template);
        while (reader.Advance()) yield return true;
        objects.AddRange(root.SelfAndDescendants());
        foreach (var (index, plan) in objects.Index()) plan.Index = index;
        foreach (var plan in objects)
        {
            steps.AddRange(new Filler(plan, Faults).Steps());
            yield return true;
        }
    }
}
