using System.Globalization;

namespace Yorunami.Client;

/// <summary>The button for the battle's three speeds. The next battle begins at the speed that was chosen last.</summary>
public sealed class SpeedButton : Component
{
    private const string Preference = "BattleSpeed";
    private const int SpeedCount = 3;

    [Wired] public Text factor = null!;
    [Wired] public SceneObject padlock = null!;
    [Wired] public Prompt prompt = null!;

    // isOpenAutomaticBattle says whether the player has got far enough in the story.
    private static bool IsOpen => PlayerData.isOpenSpeedSelected && DataManage.Player.isOpenAutomaticBattle;

    public void Step()
    {
        UiSound.Tap();
        if (IsOpen)
        {
            Preferences.SetInt(Preference, (BattleManage.Running.saveGameSpeed + 1) % SpeedCount);
            TakeChosenSpeed();
        }
        else
        {
            var quest = MasterDataManage.GetMasterData<MQuest>(DataManage.Parameters.speedBattleOpenQuestid);
            prompt.Say(LanguageManager.Get("hudSpeedLocked", quest is null ? "" : PlayerData.WhereToFind(quest)));
        }
    }

    protected override void OnStarted()
    {
        padlock.SetActive(!IsOpen);
        factor.Enabled = IsOpen;
        if (IsOpen) TakeChosenSpeed();
    }

    private void TakeChosenSpeed()
    {
        var speed = Math.Clamp(Preferences.GetInt(Preference), 0, SpeedCount - 1);
        BattleManage.Running.GameSpeedUp(speed);
        factor.Value = string.Create(CultureInfo.InvariantCulture, $"×{Clock.Scale}");
    }
}
