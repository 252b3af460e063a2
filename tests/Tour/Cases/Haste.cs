namespace Yorunami.Tour;

/// <summary>What becomes of a player who presses Enter without looking.</summary>
public static class Haste
{
    private const int Presses = 6;
    private const double Pause = 0.5;

    /// <summary>Enter leads on and confirms, but it pays only for what a click has asked.</summary>
    public static List<string> Losses(Visit visit)
    {
        // The way here may have asked what is on the screen.
        var game = visit.Game;
        if (DataManage.GetInstance().playerData is null || game.Find<MessageBox>() != null) return [];

        var before = Belongings();
        for (var press = 0; press < Presses && game.Host.IsPlaying; press++)
        {
            game.Press(Key.Enter);
            game.Wait(Pause);
        }

        if (DataManage.GetInstance().playerData is null) return [];
        return
        [
            .. before.Zip(Belongings(), (then, now) => (then.Name, Lost: then.Count - now.Count)).Where(each => each.Lost > 0)
                .Select(each => $"Enter alone has cost {each.Lost} {each.Name}"),
        ];
    }

    private static List<(string Name, int Count)> Belongings()
    {
        var (player, store) = (DataManage.Player, DataManage.GetInstance());
        return
        [
            ("gold", player.gold), ("crystals", player.coin), ("points", player.gachaPt), ("medals", player.redwhiteCoin),
            ("stamina", player.missionEn), ("tickets", player.arenaEn),
            ("units", store.unitList.Count), ("discs", store.discList.Count),
        ];
    }
}
