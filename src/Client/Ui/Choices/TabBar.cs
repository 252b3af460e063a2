namespace Yorunami.Client;

/// <summary>Makes its children that are toggles a set of tabs, counted from 0. The first is chosen to begin with.</summary>
public sealed class TabBar : Component
{
    /// <summary>If given, one for each tab: only that of the chosen tab is active.</summary>
    public List<SceneObject> pages = [];

    private List<Toggle> tabs = [];

    /// <summary>The player has chosen another tab.</summary>
    public Signal<int> Chosen { get; } = new();

    public int Current { get; private set; }

    public Toggle this[int index] => tabs[index];

    /// <summary>Changes to that tab, and tells nobody.</summary>
    public void Select(int index)
    {
        Current = index;
        tabs[index].SetSilently(true);
        foreach (var other in tabs.Where(tab => tab != tabs[index])) other.SetSilently(false);
        foreach (var (place, page) in pages.Index()) page.SetActive(place == index);
    }

    /// <summary>0 hides the badge.</summary>
    public void SetBadge(int index, int count) =>
        tabs[index].Owner.GetInTree<NumberTips>(includeInactive: true)!.SetMsgNum(count);

    protected override void OnCreated()
    {
        var group = Owner.GetOrAdd<ToggleGroup>();
        tabs = [.. Owner.Children.Select(child => child.Get<Toggle>()).OfType<Toggle>()];
        foreach (var (index, tab) in tabs.Index())
        {
            tab.Group = group;
            tab.Changed.Add(isOn => OnSwitched(index, isOn));
        }
        if (tabs.Count > 0) Select(Math.Max(tabs.FindIndex(tab => tab.IsOn), 0));
    }

    private void OnSwitched(int index, bool isOn)
    {
        if (!isOn) return;
        Select(index);
        UiSound.Select();
        Chosen.Invoke(index);
    }
}
