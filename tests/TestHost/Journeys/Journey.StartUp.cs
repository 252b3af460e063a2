namespace Yorunami.TestHost;

// The ways into the game, for journeys that are about something else.
public sealed partial class Journey
{
    public void SkipLogo()
    {
        Tap("btnLogo");
        Tap("alert/btn");
    }

    public void AcceptTerms()
    {
        Tap("btnCheck");
        Tap("btnAgree");
    }

    public void Register(string name)
    {
        Type("nameTxt", name);
        Tap("registerUI/okBtn");
        Answer("quedingyaoshiyongzhegeyonghumingma");
    }

    /// <summary>From the first frame of a new installation to the home screen.</summary>
    public void StartAsNewPlayer(string name = "ハルト")
    {
        SkipLogo();
        AcceptTerms();
        Register(name);
        WaitForHome();
    }

    /// <summary>From the logo to the home screen, with the account of an earlier start.</summary>
    public void StartAsReturningPlayer()
    {
        SkipLogo();
        WaitForTitle();
        Tap("btnStory");
        WaitForHome();
    }

    /// <summary>Declines the story voices if the question comes on the way.</summary>
    public void WaitForTitle()
    {
        WaitUntil(() => Find<StartUpSelect>() != null || Find<AbPreLoadPopup>() != null);
        if (Find<AbPreLoadPopup>() != null) Tap("AbPreLoadPopup/b2");
        WaitFor<StartUpSelect>();
    }

    /// <summary>Puts away what greets the player there: the news that guilds have opened, and the day's notices.</summary>
    public void WaitForHome()
    {
        WaitFor<MyPage>();
        Wait(0.5);
        if (Shows(LanguageManager.Get("guildkaifangle")[..10])) Answer("guildkaifangle");
        if (Find<CommonWebView>() is { callBack: not null }) Tap("CommonWebView/btnClose");
        WaitUntil(() => !SceneConstant.changePageLoading.Owner.IsActive);
    }
}
