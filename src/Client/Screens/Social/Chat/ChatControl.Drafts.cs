using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

// When the player goes to another tab or addressee, unsent text disappears from the input line. It is there again when the player
// comes back. Several texts can wait at one place, because those that couldn't be sent also return there.
public sealed partial class ChatControl
{
    private const double TypingPauseSeconds = 1;

    private ChatPlace inputPlace;
    private double lastTypedAt;

    private void SwapDraft()
    {
        if (IsClosed) return;

        var before = inputPlace;
        inputPlace = CurrentPlace();
        if (inputPlace == before) return;

        // A text that was begun before anybody was chosen is for the person who is chosen now.
        var hadNoAddressee = before == new ChatPlace(ChannelType.PRIVATE);
        if (hadNoAddressee && inputPlace.Channel == ChannelType.PRIVATE) return;

        KeepDraft(before);
        chatInputText.Text = ChatData.Drafts.TakeNext(inputPlace);
    }

    private ChatPlace CurrentPlace()
    {
        var listener = curChannelType switch
        {
            ChannelType.SOCIETY => $"{DataManage.Player.societyId}",
            ChannelType.PRIVATE => TargetName,
            _ => "",
        };
        return new(curChannelType, listener);
    }

    private void ShowUnsentText()
    {
        // A player who goes on typing is writing their next line. It must not get mixed up with the old one.
        var isTyping = Clock.RealTime - lastTypedAt <= TypingPauseSeconds;
        if (chatInputText.Text != "" || isTyping) return;

        var next = ChatData.Drafts.TakeNext(inputPlace);
        if (next != "") chatInputText.Text = next;
    }

    private void KeepDraft(ChatPlace where)
    {
        ChatData.Drafts.PutBack(where, chatInputText.Text);
        chatInputText.Text = "";
    }
}
