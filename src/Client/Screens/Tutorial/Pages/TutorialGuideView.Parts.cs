namespace Yorunami.Client;

public sealed partial class TutorialGuideView
{
    /// <summary>A sheet with the record's picture and the guide's word. The picture's lesson is drawn over it.</summary>
    public sealed class MPage : Component
    {
        public GameImage img => Owner.Find("picture")!.Get<GameImage>()!;

        public void Init(MMainTutorialStep data)
        {
            Owner.SetActive(true);
            UIIconFactory.GetIconOfPath(data.imageName, data.imageName, img);
            Owner.Find("word/description")!.Get<Text>()!.Value = data.description.Replace("\\n", "\n");
            ResoucesManage.Load<Template>(PrefabPaths.TUTORIAL_LESSONS + data.imageName)?.Copy(Owner);
        }
    }

    /// <summary>A page's dot.</summary>
    public sealed class MPoint : Component
    {
        public SceneObject onGo => Owner.Find("on")!;

        public void SetOn(bool io)
        {
            Owner.SetActive(true);
            onGo.SetActive(io);
        }
    }
}
