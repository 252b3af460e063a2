namespace Yorunami.Client;

/// <summary>A place of the shared mini chat. It asks again when the screen that took it is hidden or gone.</summary>
public sealed class MiniChatPlace : Component
{
    protected override void OnLateFrame()
    {
        var manager = ChatManager.GetInstance();
        if (manager.miniChat?.Owner.Parent is not { IsActive: true }) manager.ShoworHideMiniChat(Owner, show: true);
    }
}
