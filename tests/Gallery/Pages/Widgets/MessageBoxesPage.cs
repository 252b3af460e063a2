/*
 * Opens four message boxes at once, one in each quarter of the canvas. Build lists the requests as
 * the game would make them, then copies the box's template for each, gives it the data, places it
 * and only then activates it.
 */
namespace Yorunami.Gallery;

/// <summary>Shows message boxes with a strip of changes, a dangerous question, an icon, and a text alone.</summary>
internal sealed class MessageBoxesPage : GalleryPage
{
    private const float Scale = 0.85f;

    public override void Build(SceneObject canvas)
    {
        MessageBoxData[] requests =
        [
            new()
            {
                msg = LanguageManager.Get("huifuapqueren", 50),
                enterLabel = "回復する",
                changes =
                [
                    new Change(Money.Stamina.Icon, Money.Stamina.Caption, 3, 120, 120),
                    new Change(Money.Crystals.Icon, Money.Crystals.Caption, 3250, 3200),
                ],
            },
            new()
            {
                msg = "このユニットを売却しますか？\n売却したユニットは、もどせません。",
                enterLabel = "売却する",
                isDanger = true,
                hasHeadline = true,
            },
            MessageBoxData.NetworkError(() => { }),
            new() { type = MessageBoxType.Unknown, msg = "対戦相手を待っています。" },
        ];
        foreach (var (index, request) in requests.Index())
        {
            // Set here for all four, which also covers the request that NetworkError builds.
            request.isLockUI = false;
            var box = Resources.Find<Template>("Game/Battle/UIPrefab/MessageBox")!.Copy(canvas).Get<MessageBox>()!;
            box.SetData(request);
            box.Transform.LocalScale = new Vector3(Scale);
            // The signs run (-1, 1), (1, 1), (-1, -1), (1, -1) for indexes 0 to 3, each times a
            // quarter of the canvas. A fifth request would land on the third.
            box.Transform.AnchoredPosition = Canvas.Size / 4 * new Vector2(index % 2 == 0 ? -1 : 1, index < 2 ? 1 : -1);
            box.Owner.SetActive(true);
        }
    }
}
