namespace Yorunami.Client;

/// <summary>
/// Tells the player who has left a live match. Otherwise they couldn't see why they have won, or why the partner's units act by
/// themselves.
/// </summary>
public sealed class LeaverNotice : ListeningComponent
{
    protected override void OnStarted() => Listeners.Add(EngineEventType.PVP_BATTLE_ESCAPE, Tell);

    private static void Tell(EngineEvent e)
    {
        if (BattleData.GetInstance().questData is not BattlePVPQuestData match) return;
        var id = (e.eventParams as MessageEntity)?.ReceiveMessage.ToInt();
        var others = match.enemyPVPDataList.Append(match.friendPVPData);
        var leaver = others.FirstOrDefault(player => player?.playerId == id);
        if (leaver is not null) Toast.Show(LanguageManager.Get("pvpLeftTheMatch", leaver.name), "icon/friend");
    }
}
