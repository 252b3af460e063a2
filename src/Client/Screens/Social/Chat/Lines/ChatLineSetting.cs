namespace Yorunami.Client;

/// <summary>What a line of the chat window lies on, and who spoke when.</summary>
public sealed class ChatLineSetting : Component
{
    /// <summary>Of the ground around the words, whose first row begins after the indentation.</summary>
    private const float Before = 24, Beside = 10, Above = 2;

    public Color speech, ownSpeech, news;

    [Wired] public Image ground = null!;
    [Wired] public SceneObject head = null!, onAir = null!;
    [Wired] public GameImage face = null!;
    [Wired] public Text time = null!;

    /// <summary>How far the rows move to the right: the player's own lines end there.</summary>
    public static float Indent(ChatItemInfo line, float roomLeft) => line.IsOwn && IsSpoken(line) ? roomLeft - Beside : 0;

    /// <param name="words">What the rows take of the line.</param>
    public void Show(ChatItemInfo line, Rect words)
    {
        var isOfficial = line.targetMsgType == ChatType.TargetMessageType.OFFICIAL_ARTIST;
        var isNews = isOfficial || line.unitID != -1 || line.discID != -1;
        if (!isNews && !IsSpoken(line)) return;
        Owner.SetActive(true);
        onAir.SetActive(isNews);
        time.Value = line.creatTime > 0 ? WhenSaid(line.creatTime) : "";
        ground.Color = isNews && !isOfficial ? news : line.IsOwn ? ownSpeech : speech;
        var start = line.IsOwn ? -Beside : Before;
        if (!isNews) SpanGround(words.Min.X + start, words.Max.X + Beside, words.Height);
        if (isNews || line.IsOwn || line.targetMsgType == ChatType.TargetMessageType.PRIVATE) return;
        UIIconFactory.GetUserIcon(line.senderSnsIconUrl, face, line.senderGender);
        head.SetActive(face.Sprite != null);
    }

    /// <summary>Private lines are kept for weeks, so one of an earlier day tells its date.</summary>
    private static string WhenSaid(long time) => GuildManager.DateText(
        time, GlobalManager.GetTime(time).Date == GlobalManager.GetInstance().NowDateTime.Date ? "HH:mm" : "M/d");

    private static bool IsSpoken(ChatItemInfo line) => line.playerName != "" && line.targetMsgType
        is ChatType.TargetMessageType.ALL or ChatType.TargetMessageType.SOCIETY or ChatType.TargetMessageType.PRIVATE;

    private void SpanGround(float left, float right, float height)
    {
        var place = ground.Transform;
        place.AnchorMin = place.AnchorMax = place.Pivot = Vector2.UnitY;
        (place.AnchoredPosition, place.Size) = (new Vector2(left, Above), new Vector2(right - left, height + 2 * Above));
    }
}
