using System.Collections.Immutable;

namespace Yorunami.Engine;

/// <summary>
/// Toggles of which at most one is on. When another toggle is chosen, the old one first reports that it is off. Then the new one
/// reports that it is on.
/// </summary>
public sealed class ToggleGroup : Component
{
    private ImmutableArray<Toggle> members = [];

    public bool AllowsNone { get; set; }

    public Toggle? Chosen => members.FirstOrDefault(member => member is { IsGone: false, IsOn: true });

    public void SwitchAllOff()
    {
        // If AllowsNone is false, the toggle that is on refuses to go off.
        var allowed = AllowsNone;
        AllowsNone = true;
        SwitchOffAllBut(null, report: true);
        AllowsNone = allowed;
    }

    internal void Join(Toggle toggle) => members = members.Add(toggle);

    internal void Leave(Toggle toggle) => members = members.Remove(toggle);

    internal bool MustKeepOn(Toggle toggle)
    {
        foreach (var other in members)
            if (other != toggle && other is { IsGone: false, IsOn: true }) return false;
        return Enabled && !AllowsNone;
    }

    internal void SwitchOffAllBut(Toggle? kept, bool report)
    {
        if (!Enabled) return;
        foreach (var other in members)
        {
            if (other.IsGone || other == kept) continue;
            if (report) other.IsOn = false;
            else other.SetSilently(false);
        }
    }
}
