namespace Yorunami.Engine;

/// <summary>The mistakes found in a template. Each is logged once, however many copies of the template are made.</summary>
internal sealed class Faults
{
    private readonly HashSet<string> all = [];

    public IReadOnlyCollection<string> All => all;

    public void Add(Origin origin, string what)
    {
        var fault = $"{origin}: {what}";
        if (all.Add(fault)) EngineLog.Error(fault);
    }

    public void Guard(Origin origin, Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
        {
            Add(origin, error.GetBaseException().Message);
        }
    }
}
