namespace Yorunami.Tour;

/// <summary>Opens a window at a stop, for a person to play there.</summary>
internal static class Playground
{
    /// <summary>Brings the game to the stop and hands it over to a person, until they close the window.</summary>
    public static void LeaveAt(Visit visit)
    {
        var window = new HostWindow(new WindowOptions(visit.Stop.Name)) { IsDrawing = false };
        var host = visit.Game.Host;
        visit.Approach();
        visit.Enter();
        window.IsDrawing = true;
        visit.Game.ReadsScenes = true;
        while (host.IsPlaying)
        {
            window.Step(host.StepAsWindow);
            host.Errors.ForEach(Console.Error.WriteLine);
            host.Errors.Clear();
        }
    }
}
