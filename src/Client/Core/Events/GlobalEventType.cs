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

    /// <summary>
    /// Says that a guide can begin or go on. <see cref="EngineEventType.TutorialWaitSomeThing"/>, which is on the other bus,
    /// can't start a guide.
    /// </summary>
    TutorialWaitSomething,
    OnChangeViewEnd,
    OnNovraEnd,

    /// <summary>Says that the player's energy for raids has changed. The value is the energy.</summary>
    EnValueChange,
    OnJoinGuild,
    OnExitGuild,
    OnPlayerDataUpdate,
    OnSystemDataUpdate,
}
