using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

// What is typed belongs where it was begun, and waits there while the player is elsewhere.
public sealed partial class ChatControl
{
    private ChatPlace place;

    private ChatPlace Here => new(curChannelType, curChannelType switch
    {
        ChannelType.SOCIETY => $"{DataManage.Player.societyId}",
        ChannelType.PRIVATE => TargetName,
        _ => "",
    });

    private void TurnInput()
    {
        if (IsClosed) return;
        var (before, now) = (place, Here);
        place = now;

        // What is written before anybody is chosen is for whoever is chosen then.
        if (before != now && (before != new ChatPlace(ChannelType.PRIVATE) || now.Channel != ChannelType.PRIVATE)) LeaveInput(before);
        ShowDraft();
    }

    private void LeaveInput(ChatPlace where)
    {
        Store.Drafts.PutBack(where, chatInputText.Text);
        chatInputText.Text = "";
    }

    private void ShowDraft()
    {
        if (chatInputText.Text == "") chatInputText.Text = Store.Drafts.TakeNext(place);
    }
}
