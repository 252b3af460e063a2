namespace Yorunami.Client;

/// <summary>
/// The teams by type: as the server last sent them, and over them the pages that the player has edited since. Every screen reads
/// the edits here, and they stay until the server has confirmed them. The device keeps a copy, so they outlast the program.
/// </summary>
public sealed class TeamDraft
{
    private readonly SortedDictionary<int, List<UserUnitTeamData>> saved = [];
    private readonly SortedDictionary<(int Type, int Number), UserUnitTeamData> edited = [];

    /// <summary>By type the page that is to be the default one. It may be edited elsewhere, and isn't sent back for that.</summary>
    private readonly SortedDictionary<int, int> turnedTo = [];

    private List<UserUnitTeamData> sent = [];

    public bool IsEmpty => edited.Count == 0 && turnedTo.Count == 0;

    /// <summary>Grows with every change, so that a screen notices those that are not its own.</summary>
    public int Version { get; private set; }

    /// <summary>The pages that the server has yet to hear of.</summary>
    public List<UserUnitTeamData> Edits =>
        [.. saved.Keys.SelectMany(type => this[type]).Where(team => edited.ContainsKey(KeyOf(team)) || IsTurnedTo(team))];

    private static string CopyKey => $"teamDraft{DataManage.Player.playerId}";

    /// <summary>The teams with their edits. Set are those of the server, which any reply may bring anew.</summary>
    public List<UserUnitTeamData> this[int type]
    {
        get
        {
            if (!Has(type)) return SavedOf(type);
            var shown = turnedTo.TryGetValue(type, out var number) ? number : DefaultOf(SavedOf(type));
            return
            [
                .. edited.Values.Where(team => team.team.type == type).UnionBy(SavedOf(type), team => team.team.number)
                    .OrderBy(team => team.team.number).Select(team => team.AsDefault(team.team.number == shown)),
            ];
        }
        set
        {
            var before = TextOf(this[type]);
            saved[type] = value;
            if (turnedTo.TryGetValue(type, out var shown) && !this[type].Exists(team => team.team.number == shown)) turnedTo.Remove(type);
            if (TextOf(this[type]) != before) Version++;
        }
    }

    public bool Has(int type) => turnedTo.ContainsKey(type) || edited.Keys.Any(page => page.Type == type);

    /// <summary>Takes those of these teams that the player has edited.</summary>
    /// <param name="since">The teams as they were before; those of now unless the screen may have shown older ones.</param>
    public void Edit(int type, List<UserUnitTeamData> teams, List<UserUnitTeamData>? since = null)
    {
        var before = TextOf(this[type]);
        since ??= this[type];
        foreach (var team in teams.Where(team => !TeamLine.AreAlike(team, PageOf(since, team)))) edited[KeyOf(team)] = team;
        if (DefaultOf(teams) is { } shown && shown != DefaultOf(since)) turnedTo[type] = shown;
        if (TextOf(this[type]) == before) return;

        // What was undone needs no saving, unless the server may have heard of it.
        if (!sent.Exists(team => team.team.type == type))
        {
            foreach (var team in teams.Where(team => TeamLine.AreAlike(team, PageOf(SavedOf(type), team)))) edited.Remove(KeyOf(team));
            if (DefaultOf(SavedOf(type)) is { } number && turnedTo.GetValueOrDefault(type) == number) turnedTo.Remove(type);
        }

        Version++;
        KeepCopy();
    }

    /// <summary>The edits, which from now on may have reached the server.</summary>
    public List<UserUnitTeamData> Send() => sent = Edits;

    /// <summary>The server has these. What was edited again since they were sent stays.</summary>
    public void Settle(List<UserUnitTeamData> confirmed)
    {
        if (sent == confirmed) sent = [];
        foreach (var team in confirmed)
        {
            if (TeamLine.AreAlike(team, edited.GetValueOrDefault(KeyOf(team)))) edited.Remove(KeyOf(team));
            if (team.team.isDefault == 1 && IsTurnedTo(team)) turnedTo.Remove(team.team.type);
        }

        KeepCopy();
    }

    /// <summary>Takes up what an earlier run has left, but for pages that have changed elsewhere since.</summary>
    public void Resume()
    {
        if (!IsEmpty || Preferences.GetText(CopyKey).Split(';') is not [var basis, var edits]) return;
        var since = TeamLine.ReadAll(basis).ToLookup(team => team.team.type);
        foreach (var left in TeamLine.ReadAll(edits).GroupBy(team => team.team.type))
        {
            List<UserUnitTeamData> before = [.. since[left.Key]], now = SavedOf(left.Key);
            Edit(left.Key, [.. left.Where(team => TeamLine.AreAlike(PageOf(before, team), PageOf(now, team)))], before);
        }

        KeepCopy();
    }

    public void Drop()
    {
        edited.Clear();
        turnedTo.Clear();
        sent = [];
        Version++;
        KeepCopy();
    }

    public static int? DefaultOf(List<UserUnitTeamData> teams) => teams.FindLast(team => team.team.isDefault == 1)?.team.number;

    public static string TextOf(IEnumerable<UserUnitTeamData> teams) => string.Join('\n', teams.Select(TeamLine.Write));

    private static (int, int) KeyOf(UserUnitTeamData team) => (team.team.type, team.team.number);

    private static UserUnitTeamData? PageOf(List<UserUnitTeamData> teams, UserUnitTeamData team) =>
        teams.Find(each => KeyOf(each) == KeyOf(team));

    private bool IsTurnedTo(UserUnitTeamData team) =>
        turnedTo.TryGetValue(team.team.type, out var number) && number == team.team.number;

    private List<UserUnitTeamData> SavedOf(int type)
    {
        if (!saved.TryGetValue(type, out var teams)) saved[type] = teams = [];
        return teams;
    }

    private void KeepCopy() =>
        Preferences.SetText(CopyKey, IsEmpty ? "" : $"{TextOf(saved.Values.SelectMany(teams => teams))};{TextOf(Edits)}");
}
