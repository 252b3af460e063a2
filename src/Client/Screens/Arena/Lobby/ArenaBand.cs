namespace Yorunami.Client;

/// <summary>Shows the units of the arena team on a stage, each in a spotlight.</summary>
public sealed class ArenaBand : Component
{
    /// <summary>The parent of each figure is its spotlight.</summary>
    [Wired] public List<FigureStand> stands = [];

    private IReadOnlyList<UserUnitData?> places = [];

    public void Show(IReadOnlyList<UserUnitData?> team)
    {
        places = team;
        if (Owner.IsActive) ShowFigures();
    }

    // The figures are painted only once the stage is seen.
    protected override void OnEnabled() => ShowFigures();

    private void ShowFigures()
    {
        foreach (var (place, stand) in stands.Index())
        {
            var member = places.ElementAtOrDefault(place);
            stand.Owner.Parent!.SetActive(member is not null);
            stand.Show(member?.structureData);
        }
    }
}
