using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Takes something out of the present box.</summary>
public abstract class BoxRequest : ServiceAPI
{
    protected static DataManage Store => DataManage.GetInstance();

    /// <summary>Takes the mail that the answer names out of the store and announces it; false if it names none.</summary>
    protected static bool RemoveNamedMail(JsonObject answer, string eventType)
    {
        if (!answer.ContainsKey("deleteMsgId")) return false;
        var mail = new MailData { id = answer.Int("deleteMsgId"), listType = answer.Int("deleteMsgType") };
        Store.DelMailData(mail.id, mail.listType);
        EngineEventManager.Post(eventType, mail);
        return true;
    }

    protected void LaunchForMail(int msgId, int msgType) =>
        Launch(ApiPaths.BOX_MAIL_ITEM, Me, ("msgId", msgId), ("msgType", msgType));

    // Most likely the entry has lapsed while the box was open.
    protected override void Refuse()
    {
        GameView.TryGetView<PresentBox>()?.RefreshLists();
        base.Refuse();
    }
}
