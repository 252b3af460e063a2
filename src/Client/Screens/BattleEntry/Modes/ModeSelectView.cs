/*
 * Base for a screen where the player picks a battle mode from a ring. On opening it registers its
 * listeners, then asks for guild news, whose answer returns as an event that sets the guild mark
 * and refreshes the menu. A tapped item is either turned to the front or, if already there,
 * opened. Subclasses decide what a swipe does.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public abstract class ModeSelectView : ScreenView
{
    [Wired] public RotationScenePanel rsPanel = null!;
    [Wired] public MenuList menuList = null!;
    [Wired] public UserCurrencyList userCurrencyList = null!;

    /// <summary>How many red and white coins the player has. They are won in live matches.</summary>
    [Wired] public Counter arenaNumTxt = null!;

    [Wired] public SceneObject guildMsgGo = null!;

    protected static DataManage Store => DataManage.GetInstance();

    public virtual void RefreshResourceNum() => arenaNumTxt.Show(DataManage.Player.redwhiteCoin);

    public void OpenGuildEvent()
    {
        if (GuildNews.CheckMayJoin())
        {
            // Waiting messages take precedence: the guild itself opens only when the list is
            // empty.
            if (Store.guildMessageList.Count > 0) ShowGuildMessagePopup();
            else Entrances.Guild();
        }

        UiSound.Tap();
    }

    public void ShowGuildMessagePopup() => GuildNews.ShowGuildMessagePopup();

    public void OpenClearingHouseEvent() => Entrances.ByTap(Entrances.Exchange);

    protected override void OnOpening()
    {
        // The listeners must exist before the request, or its answer could go unheard.
        InitEventListener();
        this.Ask<SearchDynamicMessageApi>(request => request.SearchMessage(showsWaitPanel: false));
    }

    protected virtual void InitEventListener()
    {
        Listen(EngineEventType.GUILD_SEARCH_DYNAMIC_MESSAGE_CALLBACK, SearchDynamicMessageCallBack);
        Listen(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT, HideMarkOfReadNews);
        Listen(EngineEventType.SHOP_PVPSHOP_BUY_COMPLETE_EVENT, RefreshResourceNum);
    }

    /// <param name="direction">See <see cref="RingSwipe.DirectionOf"/>.</param>
    protected abstract void OnSwiped(int direction);

    private void OnModeTapped(BattleModelSelectItem item)
    {
        // The ring sets isSel when a step starts, so an item still moving to the front already
        // counts as selected. OpenModeUI ignores it until the turn ends.
        if (item.isSel) HandleAndPost(item, EngineEventType.BATTLE_MODE_SELECT_OPEN_MODE_UI, OnOpenModeUIEvent);
        else HandleAndPost(item, EngineEventType.BATTLE_MODE_SELECT_SEL_MODE_ITEM, OnChangeModeItemEvent);
    }

    private void OnChangeModeItemEvent(BattleModelSelectItem item)
    {
        // ChangePage also refuses during a turn, but returning here keeps the swipe sound silent
        // too.
        if (rsPanel.GetIsMove()) return;
        rsPanel.ChangePage(item);
        UiSound.Swipe();
    }

    private void OnOpenModeUIEvent(BattleModelSelectItem item)
    {
        rsPanel.OpenModeUI(item);
        UiSound.Play("43_BattleSelect");
    }

    // The request itself has already stored the news. This only shows the marks for it.
    private void SearchDynamicMessageCallBack(EngineEvent e)
    {
        // Without parameters the mark stays as it was, while an empty array hides it.
        if (e.eventParams is null) return;
        guildMsgGo.SetActive(e.eventParams is JsonArray { Count: > 0 });
        menuList.RefreshState();
    }

    private void HideMarkOfReadNews()
    {
        if (!NewIconManager.GetInstance().GuildIsnew) guildMsgGo.SetActive(false);
    }
}
