namespace Yorunami.Client;

/// <summary>
/// The teams by type: as the server last sent them, and over them what the player has edited since. Every screen reads the
/// edits here, and they stay until the server has confirmed them. The device keeps a copy, so they outlast the program.
/// </summary>
public sealed class TeamDraft
{
    private readonly SortedDictionary<int, List<UserUnitTeamData>> saved = [], edited = [];
    private List<List<UserUnitTeamData>> sent = [];

    public bool IsEmpty => edited.Count == 0;

    /// <summary>Grows with every edit, so that a screen that was covered notices those of others.</summary>
    public int EditCount { get; private set; }

    /// <summary>A list for each type that has edits.</summary>
    public List<List<UserUnitTeamData>> Edits => [.. edited.Values];

    private static string CopyKey => $"teamDraft{DataManage.Player.playerId}";

    /// <summary>The teams with their edits. Set are those of the server, which any reply may bring anew.</summary>
    public List<UserUnitTeamData> this[int type]
    {
        get => edited.GetValueOrDefault(type) ?? SavedOf(type);
        set => saved[type] = value;
    }

    public bool Has(int type) => edited.ContainsKey(type);

    /// <summary>Takes these teams in place of those with the same numbers.</summary>
    public void Edit(int type, List<UserUnitTeamData> teams)
    {
        List<UserUnitTeamData> all =
            [.. teams.UnionBy(this[type], each => each.team.number).OrderBy(each => each.team.number)];
        if (AreSame(all, this[type])) return;
        edited[type] = all;

        // What was undone needs no saving, unless the server may have heard of it.
        if (AreSame(all, SavedOf(type)) && !sent.Exists(teams => teams.Exists(each => each.team.type == type))) edited.Remove(type);
        EditCount++;
        KeepCopy();
    }

    /// <summary>The edits, which from now on may have reached the server.</summary>
    public List<List<UserUnitTeamData>> Send() => sent = Edits;

    /// <summary>The server has these. What was edited again since they were sent stays.</summary>
    public void Settle(List<List<UserUnitTeamData>> confirmed)
    {
        if (sent == confirmed) sent = [];
        foreach (var (type, _) in edited.Where(entry => confirmed.Contains(entry.Value)).ToList()) edited.Remove(type);
        KeepCopy();
    }

    /// <summary>Takes up what an earlier run has left.</summary>
    public void Resume()
    {
        if (!IsEmpty) return;

        // Earlier games also kept the teams from which the edits had begun, before a semicolon.
        var left = Preferences.GetText(CopyKey).Split(';')[^1].Split('\n').Select(TeamLine.Read).OfType<UserUnitTeamData>();
        foreach (var ofType in left.GroupBy(each => each.team.type)) Edit(ofType.Key, [.. ofType]);
        KeepCopy();
    }

    public void Drop()
    {
        edited.Clear();
        sent = [];
        KeepCopy();
    }

    private static bool AreSame(List<UserUnitTeamData> some, List<UserUnitTeamData> others) => TextOf([some]) == TextOf([others]);

    // The server keeps no team without members.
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
