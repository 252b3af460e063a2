namespace Yorunami.Client;

/// <summary>The home screen.</summary>
public sealed class MyPage : GameView
{
    public void OpenQuests() => InstantiateController.Open<QuestChooser>(QuestChooser.TemplatePath);

    protected override void OnAwake()
    {
        GameInitialization.GetInstance()?.CloseBGM();
        base.OnAwake();
    }

    protected override void OnStart() => SoundControll.GetInstance().CreateSound(SoundUtilName.STORY01, isInGraualy: true);
}
