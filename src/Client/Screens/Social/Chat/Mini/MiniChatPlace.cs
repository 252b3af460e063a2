namespace Yorunami.Client;

/// <summary>
/// A place for the mini chat that the screens share. It takes the mini chat back when no other screen shows it any more.
/// </summary>
public sealed class MiniChatPlace : Component
{
    protected override void OnLateFrame()
    {
        var manager = ChatManager.GetInstance();
        var isSeen = manager.miniChat?.Owner.Parent is { IsActive: true };
        if (!isSeen) manager.ShoworHideMiniChat(Owner, show: true);
    }
}
