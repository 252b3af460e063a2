namespace Yorunami.ServerRig;

/// <summary>Sets up friendships and requests for friendship, for the tests that are about them.</summary>
public static class Neighbours
{
    private static readonly string[] Names = ["ソラ", "るりるり", "たけぞう62", "ミケ", "はと時計", "ながいながいおなまえ"];

    /// <summary>
    /// Gives the player a new friend for each of these main units, in a city without townspeople. Every second friend is online.
    /// </summary>
    public static void MakeFriends(Draft draft, params int[] mainUnits)
    {
        foreach (var (number, masterId) in mainUnits.Index())
        {
            var friend = draft.Get<PlayerStore>().Add(number < Names.Length ? Names[number] : $"DJ{number}");
            var unit = new Draft(draft, friend).AddUnit(masterId, 50 - number % 50);
            friend.MainUnitId = unit.Id;
            friend.Rank = 52 - number;
            friend.Gender = 1;
            friend.LastLogin = draft.DaysAgo(number);
            if (number % 2 == 0) draft.Get<Presence>().Set(friend.Id, Presence.Online);
            draft.Get<Friendships>().Befriend(draft.Player.Id, friend.Id);
        }
    }

    /// <summary>
    /// Makes existing players the player's friends. The first one has logged in just now, the second an hour ago, and so on.
    /// </summary>
    public static void Befriend(Draft draft, params string[] names)
    {
        foreach (var (hours, friend) in names.Select(name => Named(draft, name)).Index())
        {
            friend.LastLogin = draft.Now - hours * (long)TimeSpan.FromHours(1).TotalMilliseconds;
            draft.Get<Friendships>().Befriend(draft.Player.Id, friend.Id);
        }
    }

    /// <summary>Makes this many townspeople the player's friends.</summary>
    public static void BefriendTheFirst(Draft draft, int count) =>
        Befriend(draft, [.. draft.Get<Town>().All.Take(count).Select(who => who.Name)]);

    public static void BefriendFifty(Draft draft) => BefriendTheFirst(draft, 50);

    public static void HaveLiked(Draft draft, params string[] names) =>
        Array.ForEach(names, name => draft.Get<Friendships>().NoteLike(draft.Player.Id, Named(draft, name).Id));

    public static void BeAskedBy(Draft draft, params string[] names) =>
        Array.ForEach(names, name => draft.Get<ApplicationStore>().Add(Named(draft, name).Id, draft.Player.Id));

    /// <summary>Notes that the player has asked these players for their friendship. They will not answer.</summary>
    public static void HaveAsked(Draft draft, params string[] names) =>
        Array.ForEach(names, name => draft.Get<ApplicationStore>().Add(draft.Player.Id, Named(draft, name).Id));

    internal static Player Named(Draft draft, string name) =>
        draft.Get<PlayerStore>().FindByName(name) ?? throw new ArgumentException($"Nobody is called {name}");
}
