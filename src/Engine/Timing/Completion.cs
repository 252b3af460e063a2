namespace Yorunami.Engine;

/// <summary>Something that happens once. Routines that wait for it go on inside the call to <see cref="Complete"/>.</summary>
public sealed class Completion : ICompletion
{
    public bool IsDone { get; private set; }

    public void Complete()
    {
        if (IsDone) return;
        IsDone = true;
        Host.Current.Routines.ResumeThoseWaitingFor(this);
    }
}
