using Yorunami.Protocol;

namespace Yorunami.TestHost;

public sealed partial class Journey
{
    /// <summary>Switches the friend screen's tab for invitations on. Has to be called before the first frame.</summary>
    public void SwitchInvitationsOn() => Host.Provide(
        ServiceConfiguration.BuiltIn with { Switches = ServiceConfiguration.BuiltIn.Switches with { IsOpenFriend = true } });

    /// <summary>Opens the friend screen from home, at the tab with this number.</summary>
    public FriendUIControl OpenFriends(int tab = 1)
    {
        Tap("FriendBtn");
        var screen = WaitFor<FriendUIControl>();
        if (tab > 1) Tap($"tabBtn0{tab}");
        Wait(1);
        return screen;
    }

    /// <summary>Looks for a player on the search tab, and asks for their friendship.</summary>
    public void ApplyAsFriend(string name)
    {
        Type("textInput", name);
        Tap("btnOk");
        Tap("searchedArea/btnApply");
        Answer("shifoushenqinghaoyou");
        Answer("yaoqinghaoyouwanle");
    }
}
