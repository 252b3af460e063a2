using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

// What is typed belongs where it was begun, and waits there while the player is elsewhere.
public sealed partial class ChatControl
{
    private const double RestSeconds = 1;

    private ChatPlace place;
    private double lastStroke;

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
        if (before == now || (before == new ChatPlace(ChannelType.PRIVATE) && now.Channel == ChannelType.PRIVATE)) return;
        LeaveInput(before);
        chatInputText.Text = ChatData.Drafts.TakeNext(now);
    }

    // Whoever goes on typing at once writes the next line, and not behind one that has just come back.
    private void ShowWhatCameBack()
    {
        if (chatInputText.Text != "" || Clock.RealTime - lastStroke <= RestSeconds) return;
        if (ChatData.Drafts.TakeNext(place) is not "" and var next) chatInputText.Text = next;
    }

    private void LeaveInput(ChatPlace where)
    {
        ChatData.Drafts.PutBack(where, chatInputText.Text);
        chatInputText.Text = "";
    }
}
