using System.Collections.Immutable;

namespace Yorunami.Engine;

/// <summary>Of its toggles, one at most is on. The one that goes off is told before the one that came on.</summary>
public sealed class ToggleGroup : Component
{
    private ImmutableArray<Toggle> members = [];

    /// <summary>Without this, the last toggle that is on stays on.</summary>
    public bool AllowsNone { get; set; }

    public Toggle? Chosen => members.FirstOrDefault(member => member is { IsGone: false, IsOn: true });

    public void SwitchAllOff()
    {
        var allowed = AllowsNone;
        AllowsNone = true;
        SwitchOffAllBut(null, report: true);
        AllowsNone = allowed;
    }

    internal void Join(Toggle toggle) => members = members.Add(toggle);

    internal void Leave(Toggle toggle) => members = members.Remove(toggle);

    internal bool Needs(Toggle toggle)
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
