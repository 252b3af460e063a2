using Yorunami.Protocol;

namespace Yorunami.TestHost;

public sealed partial class Journey
{
    /// <summary>Before the first frame.</summary>
    public void SwitchInvitationsOn() => Host.Provide(
        ServiceConfiguration.BuiltIn with { Switches = ServiceConfiguration.BuiltIn.Switches with { IsOpenFriend = true } });

    /// <summary>From home, to that tab of the friend screen.</summary>
    public FriendUIControl OpenFriends(int tab = 1)
    {
        Tap("FriendBtn");
        var screen = WaitFor<FriendUIControl>();
        if (tab > 1) Tap($"tabBtn0{tab}");
        Wait(1);
        return screen;
    }

    /// <summary>From the search tab.</summary>
    public void ApplyAsFriend(string name)
    {
        Type("textInput", name);
        Tap("btnOk");
        Tap("searchedArea/btnApply");
        Answer("shifoushenqinghaoyou");
        Answer("yaoqinghaoyouwanle");
    }
}
