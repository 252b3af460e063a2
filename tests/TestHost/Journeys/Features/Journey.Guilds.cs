namespace Yorunami.TestHost;

public sealed partial class Journey
{
    /// <summary>The labels of the guild screen's tabs.</summary>
    public string GuildTabs => string.Join(' ', Find<GuildControl>()!.guildTabBtnsList.Select(tab => tab.buttonText.Value));

    /// <summary>From home, to that tab of the guild screen.</summary>
    public GuildControl OpenGuild(int tab = 1)
    {
        Tap("side/guildBtn");
        WaitForControl("tabBtn01");
        if (tab > 1) Tap($"tabBtn0{tab}");
        Wait(0.5);
        return WaitFor<GuildControl>();
    }

    /// <summary>From the founding tab.</summary>
    public void FoundGuild(string name)
    {
        Type("guildName", name);
        Type("guildInfo/input", "夜中におなかがすく人の集まりです。");
        Type("guildMessage/input", "はじめまして。どうぞよろしく。");
        Tap("createBtn");
        Answer("guildCheckGold");
    }

    /// <summary>From the search tab, to the details of the guild of that name.</summary>
    public void LookUpGuild(string name)
    {
        Type("searchKeyInput", name);
        Tap("searchBtn");
        Wait(0.3);
        Tap("searchResultContainer/GuildInfoItem");
        WaitForControl("backBtn");
    }

    /// <summary>From the search tab.</summary>
    public void ApplyToGuild(string name)
    {
        LookUpGuild(name);
        Tap("applyGuildBtn");
        Answer("querenyaoxianggaigonghuifachushenqing");
    }
}
