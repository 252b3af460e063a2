using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// Applies the sections of an update block that say what is in the present box. If a mail or present can't be read, the client
/// keeps the record that it held before.
/// </summary>
internal static class MailUpdates
{
    private static DataManage Store => DataManage.GetInstance();

    public static void PlayerMails(JsonArray list)
    {
        int before = Store.playerMailList.Count;
        Log.Warning($"DataManage.GetInstance ().playerMailList.Count:{before}");
        Store.playerMailList = Mails(list, MailData.PlayerList, Store.playerMailList);
        Log.Warning($"playerMailList.Count:{Store.playerMailList.Count}");
        AnnounceIfChanged(before, Store.playerMailList.Count);
    }

    public static void SystemMails(JsonArray list)
    {
        int before = Store.sysMailList.Count;
        Log.Warning($"DataManage.GetInstance ().sysMailList:{before}");
        Store.sysMailList = Mails(list, MailData.SystemList, Store.sysMailList);
        Log.Warning($"sysMailList.Count:{Store.sysMailList.Count}");
        AnnounceIfChanged(before, Store.sysMailList.Count);
    }

    public static void Presents(JsonArray list)
    {
        int before = Store.presentList.Count;
        Store.presentList = list.FromObjects<PresentData>(
            (present, json) => present.ReadData(json),
            idKey: "messageId",
            held: new(Store.presentList, present => present.messageId));
        AnnounceIfChanged(before, Store.presentList.Count);
    }

    private static List<MailData> Mails(JsonArray list, int listType, List<MailData> held)
    {
        var mails = list.FromTexts<MailData>((mail, text) => mail.DecodeByString(text), held: new(held, mail => mail.id));
        mails.ForEach(mail => mail.listType = listType);
        return mails;
    }

    private static void AnnounceIfChanged(int before, int after)
    {
        if (before == after) return;

        // The screens count the mails in the list of all mails, from players and from the system. So this list has to be made
        // before they are told.
        Store.InitMailList();
        EngineEventManager.Post(EngineEventType.BOX_UPDATE_MSG_NUM);
    }
}
