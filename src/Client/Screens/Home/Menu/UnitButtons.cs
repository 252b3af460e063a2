namespace Yorunami.Client;

/// <summary>The base of the two menus that have buttons to the six unit screens.</summary>
public abstract class UnitButtons : Component
{
    // JH stands for evolution, JX for awakening, YL for the details of the main unit, and TJ for the index of all units.
    [Wired] public Button unitTeamBtn = null!, unitStrengthenBtn = null!, unitJHBtn = null!;
    [Wired] public Button unitJXBtn = null!, unitYLBtn = null!, unitTJBtn = null!;
    [Wired] public Image unitNewImg = null!;

    public void OnOpenUnitTeamEvent() => Go(Entrances.Teams, opensOverHome: false);

    public void OnUnitStrengthenEvent() => Go(Entrances.Training, opensOverHome: true);

    public void OnUnitJHEvent() => Go(Entrances.Evolution, opensOverHome: true);

    public void OnUnitJXEvent() => Go(Entrances.Awakening, opensOverHome: true);

    public void OnUnitYLEvent() => Go(Entrances.MainUnitDetail, opensOverHome: false);

    public void OnUnitTJEvent() => Go(Entrances.UnitIndex, opensOverHome: false);

    public virtual void RefreshNewIcon() => unitNewImg.Owner.SetActive(NewIconManager.GetInstance().UnitIsNew);

    /// <summary>Closes the menu, if that is needed, before a unit screen opens.</summary>
    /// <param name="opensOverHome">
    /// Whether the home screen stays visible beneath the unit screen. If not, the home screen itself closes its menus.
    /// </param>
    protected abstract void MakeWay(bool opensOverHome);

    protected override void OnCreated()
    {
        unitTeamBtn.Clicked.Add(OnOpenUnitTeamEvent);
        unitStrengthenBtn.Clicked.Add(OnUnitStrengthenEvent);
        unitJHBtn.Clicked.Add(OnUnitJHEvent);
        unitJXBtn.Clicked.Add(OnUnitJXEvent);
        unitYLBtn.Clicked.Add(OnUnitYLEvent);
        unitTJBtn.Clicked.Add(OnUnitTJEvent);
    }

    private void Go(Action open, bool opensOverHome)
    {
        MakeWay(opensOverHome);
        Entrances.ByTap(open);
    }
}
