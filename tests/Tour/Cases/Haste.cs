namespace Yorunami.Tour;

/// <summary>Presses Enter again and again without looking, and finds what that has cost the player.</summary>
public static class Haste
{
    private const int Presses = 6;
    private const double Pause = 0.5;

    /// <summary>
    /// What the presses have cost. Enter may lead on and confirm, but it must pay only for what a click has asked for.
    /// </summary>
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

        List<string> losses = [];
        foreach (var (then, now) in before.Zip(Belongings()))
        {
            var lost = then.Count - now.Count;
            if (lost > 0) losses.Add($"Enter alone has cost {lost} {then.Name}");
        }

        return losses;
    }

    private static List<(string Name, int Count)> Belongings()
    {
        var player = DataManage.Player;
        var store = DataManage.GetInstance();
        return
        [
            ("gold", player.gold), ("crystals", player.coin), ("points", player.gachaPt), ("medals", player.redwhiteCoin),
            ("stamina", player.missionEn), ("tickets", player.arenaEn),
            ("units", store.unitList.Count), ("discs", store.discList.Count),
        ];
    }
}
