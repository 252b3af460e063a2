namespace Yorunami.Engine;

/// <summary>
/// A template with every name looked up and every value parsed: all that is left to do is to make objects and fill them.
/// </summary>
internal sealed class Blueprint
{
    private readonly List<ObjectPlan> objects = [];
    private readonly List<(Origin Origin, Action<SceneObject[]> Run)> steps = [];
    private readonly IEnumerator<bool> work;

    public Blueprint(Template template) => work = WorkOut(template).GetEnumerator();

    public Faults Faults { get; } = new();

    /// <summary>Works out a little more. False once nothing is left, and only then can it build.</summary>
    public bool Advance() => work.MoveNext();

    /// <summary>A draft: no hook has run yet.</summary>
    public SceneObject Build(string name, SceneObject? parent)
    {
        var made = new SceneObject[objects.Count];
        foreach (var plan in objects)
        {
            var thing = plan.Parent is null
                ? SceneObject.Draft(name, parent)
                : new SceneObject(plan.Name, made[plan.Parent.Index]);
            plan.ApplyTo(made[plan.Index] = thing);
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

    private IEnumerable<bool> WorkOut(Template template)
    {
        var root = new ObjectPlan(template.Name, null);
        foreach (var _ in new TemplateReader(Faults).Read(root, template)) yield return true;
        objects.AddRange(root.SelfAndDescendants());
        foreach (var (index, plan) in objects.Index()) plan.Index = index;
        foreach (var plan in objects)
        {
            steps.AddRange(new Filler(plan, Faults).Steps());
            yield return true;
        }
    }
}
