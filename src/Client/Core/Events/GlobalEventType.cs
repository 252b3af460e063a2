namespace Yorunami.Client;

public enum GlobalEventType
{
    mNull,
    OnViewShow,
    OnMonoDestroy,
    OnMonoEnbale,
    OnMonoDisable,
    OnRankUp,
    FirstClear,
    TutorialWaitSomething,
    OnChangeViewEnd,
    OnNovraEnd,
    EnValueChange,
    OnJoinGuild,
    OnExitGuild,
    OnPlayerDataUpdate,
    OnSystemDataUpdate,
}
