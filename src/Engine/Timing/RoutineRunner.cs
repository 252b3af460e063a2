namespace Yorunami.Engine;

/// <summary>All waiting routines of a host, oldest first.</summary>
internal sealed class RoutineRunner
{
    private readonly List<Routine> routines = [];

    public IEnumerable<Routine> Running => routines.Where(routine => !routine.IsDone);

    public Routine Start(Component component, IEnumerable<Wait> steps)
    {
        var routine = new Routine(component, steps);
        routines.Add(routine);
        routine.RunFirstStretch();
        return routine;
    }

    public void StopAllOf(Component component)
    {
        foreach (var routine in routines)
            if (ReferenceEquals(routine.Component, component)) routine.Stop();
    }

    public void RunDue(bool endOfFrame)
    {
        if (routines.Count == 0) return;

        // Routines that are started within this loop have just run up to their first wait, so it leaves them out.
        for (int i = 0, count = routines.Count; i < count; i++)
            if (routines[i].WaitsForEndOfFrame == endOfFrame) routines[i].ResumeIfDue();
        for (var i = 0; i < routines.Count; i++)
            if (routines[i].IsDone) routines[i].LetGo();
        routines.RemoveAll(routine => routine.IsDone);
    }

    public void ResumeThoseWaitingFor(ICompletion work)
    {
        for (int i = 0, count = routines.Count; i < count; i++)
            if (ReferenceEquals(routines[i].Awaited, work)) routines[i].ResumeIfDue();
    }
}
