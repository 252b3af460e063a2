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

    /// <summary>A guide may begin or go on. <see cref="EngineEventType.TutorialWaitSomeThing"/>, on the other bus, starts none.</summary>
    TutorialWaitSomething,
    OnChangeViewEnd,
    OnNovraEnd,
    EnValueChange,
    OnJoinGuild,
    OnExitGuild,
    OnPlayerDataUpdate,
    OnSystemDataUpdate,
}
