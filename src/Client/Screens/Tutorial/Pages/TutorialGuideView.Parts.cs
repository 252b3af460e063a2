namespace Yorunami.Client;

public sealed partial class TutorialGuideView
{
    /// <summary>
    /// A page with a picture and a text. Most pictures have a template with further drawings, which lie over them.
    /// </summary>
    public sealed class MPage : Component
    {
        public GameImage img => Owner.Find("picture")!.Get<GameImage>()!;

        public void Init(MMainTutorialStep data)
        {
            Owner.SetActive(true);
            UIIconFactory.GetIconOfPath(spriteAtlasName: data.imageName, spriteName: data.imageName, img);
            Owner.Find("word/description")!.Get<Text>()!.Value = data.description.Replace("\\n", "\n");
            ResoucesManage.Load<Template>(PrefabPaths.TUTORIAL_LESSONS + data.imageName)?.Copy(Owner);
        }
    }

    /// <summary>The dot that stands for a page. It is lit while the page is shown.</summary>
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
