namespace Yorunami.Server;

/// <summary>
/// A client that starts afresh never reports the fight that it had under way. Who has left a fight has lost it, or closing the
/// window would undo whatever goes badly. A fight that was torn off is called off: the server has broken down, the line has, or
/// the machine has slept for so long that the client had to begin afresh. So is one of the tutorial, which simply begins it again.
/// </summary>
internal sealed class UnreportedFights(
    Features features, Sessions sessions, SleepWatch sleep, PlayerStore players, Greetings greetings) : Feature
{
    private List<IFightKeeper> Keepers => field ??= [.. features.With<IFightKeeper>()];

    // Only a server that is still there gets to note it.
    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Main && !sleep.IsWaking
            && players.Find(playerId) is { } player && Keepers.Exists(each => each.HasOpenFight(player)))
        {
            player.Set(new FightLeft());
        }
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        // Only the client can say this: from here a game that was killed may look no different from one whose line has broken.
        // Who lies about it could as well have ended the server.
        var (player, lines, hasLostLine) = (call.Player, sessions.Of(call.PlayerId), call.Has("hasLostLine"));
        var hasLeft = (lines.Count > 0 && !sleep.IsWaking) || player.Find<FightLeft>() is not null;
        if (player.Find<FightLeft>() is not null) player.Set<FightLeft>(null);

        // The same game goes on over a new line, or the account is being played on another device too.
        if (call.Has("isResumed") || lines.Exists(IsOfAnotherGame)) return;
        var isGuided = player.State<TutorialProgress>().EndTime == 0;
        foreach (var keeper in Keepers.Where(each => each.HasOpenFight(player)))
        {
            var fight = hasLeft && !isGuided && !hasLostLine ? keeper.Forfeit(player) : keeper.CallOff(player);
            if (!isGuided) Tell(player, fight);
        }

        if (Greetings.DueSince(player, Greeting.LastFight) is not null)
            call.Answer["lastFight"] = player.Find<EndedFight>()!.ToJson();

        // A lost line may look open for long.
        bool IsOfAnotherGame(Session line) => line.Mark != call.Mark && !(hasLostLine && call.Login.IsOnDeviceOf(line.Login));
    }

    private void Tell(Player player, EndedFight fight)
    {
        player.Set(fight);
        greetings.Announce(player, Greeting.LastFight);
    }
}
