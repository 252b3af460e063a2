namespace Yorunami.Client;

/// <summary>The arena team on the stage, each member in a spot of light.</summary>
public sealed class ArenaBand : Component
{
    /// <summary>By places; the parent of each is its light.</summary>
    [Wired] public List<FigureStand> stands = [];

    private IReadOnlyList<UserUnitData?> places = [];

    public void Show(IReadOnlyList<UserUnitData?> team)
    {
        places = team;
        if (Owner.IsActive) Stand();
    }

    // Figures are painted only when somebody looks.
    protected override void OnEnabled() => Stand();

    private void Stand()
    {
        foreach (var (place, stand) in stands.Index())
        {
            var member = places.ElementAtOrDefault(place);
            stand.Owner.Parent!.SetActive(member is not null);
            stand.Show(member?.structureData);
        }
    }
}
