using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Applies the sections of an update block that say what is in the present box.</summary>
internal static class MailUpdates
{
    private static DataManage Store => DataManage.GetInstance();

    public static void PlayerMails(JsonArray list)
    {
        int before = Store.playerMailList.Count;
        Log.Warning($"DataManage.GetInstance ().playerMailList.Count:{before}");
        Store.playerMailList = Mails(list, MailData.FromPlayer, Store.playerMailList);
        Log.Warning($"playerMailList.Count:{Store.playerMailList.Count}");
        AnnounceChange(before, Store.playerMailList.Count);
    }

    public static void SystemMails(JsonArray list)
    {
        int before = Store.sysMailList.Count;
        Log.Warning($"DataManage.GetInstance ().sysMailList:{before}");
        Store.sysMailList = Mails(list, MailData.FromSystem, Store.sysMailList);
        Log.Warning($"sysMailList.Count:{Store.sysMailList.Count}");
        AnnounceChange(before, Store.sysMailList.Count);
    }

    public static void Presents(JsonArray list)
    {
        var held = Store.presentList;
        Store.presentList = list.FromObjects<PresentData>(
            (present, json) => present.ReadData(json), "messageId", held: new(held, present => present.messageId));
        AnnounceChange(held.Count, Store.presentList.Count);
    }

    private static List<MailData> Mails(JsonArray list, int listType, List<MailData> held)
    {
        var mails = list.FromTexts<MailData>((mail, text) => mail.DecodeByString(text), held: new(held, mail => mail.id));
        mails.ForEach(mail => mail.listType = listType);
        return mails;
    }

    private static void AnnounceChange(int before, int after)
    {
        // The event only tells of another number. The list itself is also made anew after every update.
        if (before == after) return;

        // This has to come first, since the listeners of the event read the new number of mails.
        Store.InitMailList();
        EngineEventManager.Post(EngineEventType.BOX_UPDATE_MSG_NUM);
    }
}
