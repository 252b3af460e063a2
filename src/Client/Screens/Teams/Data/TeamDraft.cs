namespace Yorunami.Client;

/// <summary>
/// The player's teams, with the edits that the server hasn't confirmed yet. Every screen reads the edits here. The device keeps a
/// copy of them, so they outlast the program.
/// </summary>
public sealed class TeamDraft
{
    // The teams by type: as the server last sent them, and as the player has edited them since.
    private readonly SortedDictionary<int, List<UserUnitTeamData>> saved = [], edited = [];

    private List<List<UserUnitTeamData>> sentButUnconfirmed = [];

    public bool IsEmpty => edited.Count == 0;

    /// <summary>How many edits there have been. A covered screen remembers the number, and so notices later edits.</summary>
    public int EditCount { get; private set; }

    public List<List<UserUnitTeamData>> Edits => [.. edited.Values];

    private static string CopyKey => $"teamDraft{DataManage.Player.playerId}";

    /// <summary>
    /// The teams of a type with the player's edits. Setting them replaces only what the server has sent, and the edits stay.
    /// </summary>
    public List<UserUnitTeamData> this[int type]
    {
        get => edited.GetValueOrDefault(type) ?? SavedOf(type);
        set => saved[type] = value;
    }

    public bool HasEdits(int type) => edited.ContainsKey(type);

    /// <summary>Replaces the teams of a type that have the same numbers as the given ones.</summary>
    public void Edit(int type, List<UserUnitTeamData> teams)
    {
        List<UserUnitTeamData> all =
            [.. teams.UnionBy(this[type], each => each.team.number).OrderBy(each => each.team.number)];
        if (AreSame(all, this[type])) return;

        // An edit that was undone needs no saving, unless the server may already have got it.
        var wasSent = sentButUnconfirmed.SelectMany(list => list).Any(each => each.team.type == type);
        if (wasSent || !AreSame(all, SavedOf(type))) edited[type] = all;
        else edited.Remove(type);

        EditCount++;
        KeepCopy();
    }

    public List<List<UserUnitTeamData>> MarkAsSent()
    {
        sentButUnconfirmed = Edits;
        return sentButUnconfirmed;
    }

    /// <summary>Removes the edits that the server has confirmed. Teams that were edited again since then stay.</summary>
    /// <param name="confirmed">What <see cref="MarkAsSent"/> has returned for the request.</param>
    public void Settle(List<List<UserUnitTeamData>> confirmed)
    {
        // If a later request has gone out meanwhile, its edits aren't confirmed yet.
        if (ReferenceEquals(sentButUnconfirmed, confirmed)) sentButUnconfirmed = [];

        // Every edit makes a new list. So a type has been edited again if its list isn't the very one that was sent.
        foreach (var (type, teams) in edited.ToList())
        {
            if (confirmed.Exists(list => ReferenceEquals(list, teams))) edited.Remove(type);
        }

        KeepCopy();
    }

    /// <summary>Restores the edits that the device has kept from an earlier run, unless there are newer edits.</summary>
    public void Resume()
    {
        if (!IsEmpty) return;

        // A copy from an older version has two parts with a semicolon between them. The edits are the second part.
        var edits = Preferences.GetText(CopyKey).Split(';')[^1];
        var teams = edits.Split('\n').Select(TeamLine.Read).OfType<UserUnitTeamData>();
        foreach (var ofType in teams.GroupBy(each => each.team.type)) Edit(ofType.Key, [.. ofType]);

        // If the server has all of these teams already, no edit is left, and the copy has to be emptied here.
        KeepCopy();
    }

    public void DiscardEdits()
    {
        edited.Clear();
        sentButUnconfirmed = [];
        KeepCopy();
    }

    private static bool AreSame(List<UserUnitTeamData> some, List<UserUnitTeamData> others) => TextOf([some]) == TextOf([others]);

    // Teams without members don't count, because the server doesn't keep them.
    private static string TextOf(IEnumerable<List<UserUnitTeamData>> teams) =>
        string.Join('\n', teams.SelectMany(ofType => ofType).Where(TeamLine.HasMembers).Select(TeamLine.Write));

    private List<UserUnitTeamData> SavedOf(int type)
    {
        if (!saved.TryGetValue(type, out var teams)) saved[type] = teams = [];
        return teams;
    }

    private void KeepCopy() =>
        Preferences.SetText(CopyKey, string.Join('\n', edited.Values.SelectMany(teams => teams).Select(TeamLine.Write)));
}
