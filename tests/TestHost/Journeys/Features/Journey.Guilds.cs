namespace Yorunami.TestHost;

public sealed partial class Journey
{
    /// <summary>The labels of the guild screen's tabs.</summary>
    public string GuildTabs => string.Join(' ', Find<GuildControl>()!.guildTabBtnsList.Select(tab => tab.buttonText.Value));

    /// <summary>Opens the guild screen from home, at the tab with this number.</summary>
    public GuildControl OpenGuild(int tab = 1)
    {
        Tap("side/guildBtn");
        WaitForControl("tabBtn01");
        if (tab > 1) Tap($"tabBtn0{tab}");
        Wait(0.5);
        return WaitFor<GuildControl>();
    }

    /// <summary>Founds a guild on the guild screen's tab for that.</summary>
    public void FoundGuild(string name)
    {
        Type("guildName", name);
        Type("guildInfo/input", "夜中におなかがすく人の集まりです。");
        Type("guildMessage/input", "はじめまして。どうぞよろしく。");
        Tap("createBtn");
        Answer("guildCheckGold");
    }

    /// <summary>Looks for a guild on the search tab, and opens its details.</summary>
    public void LookUpGuild(string name)
    {
        Type("searchKeyInput", name);
        Tap("searchBtn");
        Wait(0.3);
        Tap("searchResultContainer/GuildInfoItem");
        WaitForControl("backBtn");
    }

    /// <summary>Looks for a guild on the search tab, and applies for membership.</summary>
    public void ApplyToGuild(string name)
    {
        LookUpGuild(name);
        Tap("applyGuildBtn");
        Answer("querenyaoxianggaigonghuifachushenqing");
    }
}
