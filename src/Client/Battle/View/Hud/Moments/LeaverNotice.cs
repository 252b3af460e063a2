namespace Yorunami.Client;

/// <summary>Says who has left a live match, which else would be won, or fought on by itself, for no reason to be seen.</summary>
public sealed class LeaverNotice : ListeningComponent
{
    protected override void OnStarted() => Listeners.Add(EngineEventType.PVP_BATTLE_ESCAPE, Tell);

    private static void Tell(EngineEvent e)
    {
        if (BattleData.GetInstance().questData is not BattlePVPQuestData match) return;
        var id = (e.eventParams as MessageEntity)?.ReceiveMessage.ToInt();
        if (match.enemyPVPDataList.Append(match.friendPVPData).FirstOrDefault(player => player?.playerId == id) is { } leaver)
            Toast.Show(LanguageManager.Get("pvpLeftTheMatch", leaver.name), "icon/friend");
    }
}
