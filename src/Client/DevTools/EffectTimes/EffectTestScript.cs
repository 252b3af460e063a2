namespace Yorunami.Client;

/// <summary>
/// A developers' tool that plays the effects of a list. The user can change the times of these effects and save them. The tool
/// then writes the whole effect table to a CSV file, which the game reads instead of the packed table.
/// </summary>
public sealed class EffectTestScript : Component
{
    public const string effectPath = "MasterCsvs/Master/m_game_effect_data", effectListPath = "MasterCsvs/Master/m_effect_list";

    private const string Header = "effect_id,effect_name,is_single,effect_pos,event_time,event_type,life_time,delay_time,"
        + "effect_sound,offset_x,offset_y,offset_z,move_time,path,zoom";

    private const float Sidestep = 5;

    private const int ProbedList = 10001;

    private static readonly PerHost<Dictionary<RecordKey, MEffect>> Effects = new(() => []);
    private static readonly PerHost<Dictionary<RecordKey, MEffectList>> EffectLists = new(() => []);

    [Wired] public InputField idInputField = null!;
    [Wired] public Button loadBtn = null!, saveBtn = null!;
    [Wired] public Text errorTxt = null!;
    [Wired] public List<EffParmPanel> effPanelList = [];
    [Wired] public SceneObject btnCont = null!;
    public SceneObject effCont = null!;

    private List<MEffect>? effectList;

    // The effects that were last played with typed times, or null if none were since the tables were read.
    private List<MEffect>? newEffectList;

    public static Dictionary<RecordKey, MEffect> m_effectDataHashtable => Effects.Value;

    public static Dictionary<RecordKey, MEffectList> m_effectListhashtable => EffectLists.Value;

    public void initEffectData()
    {
        newEffectList = null;
        saveBtn.Interactable = false;
        Effects.Value = DevTool.ReadPlainTable<MEffect>(effectPath);
        EffectLists.Value = DevTool.ReadPlainTable<MEffectList>(effectListPath);

        // As a trial, the log says whether the table has one of its lists.
        EngineLog.Warning($"{m_effectListhashtable.ContainsKey(ProbedList)}");
    }

    public void OnLoadEffEvent()
    {
        if (idInputField.Text == "") return;

        ClearStage();
        effectList = [];
        saveBtn.Interactable = false;
        if (idInputField.Text.TypedInt() is not { } id || !m_effectListhashtable.TryGetValue(id, out var list))
        {
            errorTxt.Value = "effectlistId无效，没有找到对应特效！";
            return;
        }

        foreach (var step in list.mEffectList)
        {
            if (m_effectDataHashtable.TryGetValue($"{step.effectDataId}", out var effect)) effectList.Add(effect);
            else errorTxt.Value += "   now find :" + step.effectDataId;
        }
        Play(effectList);
        ShowValue();
    }

    public void ShowValue()
    {
        foreach (var (index, panel) in effPanelList.Index())
        {
            var effect = effectList?.ElementAtOrDefault(index);
            panel.Owner.SetActive(effect is not null);
            if (effect is null) continue;
            panel.SetData(effect);
            panel.Play();
        }
    }

    /// <summary>Plays the loaded effects with the typed times, which can be saved from then on.</summary>
    public void PlayerNewParm()
    {
        if (effectList is null) return;

        ClearStage();
        var panels = effPanelList.Take(effectList.Count).ToList();
        var copies = panels.Select(panel => panel.GetNowEffData()).OfType<MEffect>().ToList();
        if (copies.Count < panels.Count)
        {
            errorTxt.Value = "時間には数字を入れてください。";
            return;
        }

        newEffectList = [.. copies, .. effectList.Skip(copies.Count)];
        Play(newEffectList);
        panels.ForEach(panel => panel.Play());
        saveBtn.Interactable = true;
    }

    public void SaveCSVEvent()
    {
        if (newEffectList is not { } changed)
        {
            errorTxt.Value = "请先播放一次新的特效!";
            return;
        }

        var records = m_effectDataHashtable.Values
            .Select(record => changed.Find(copy => copy.effectId == record.effectId) ?? record);
        var text = string.Join('\n', records.SelectMany(record => record.ToDataRows()).Prepend(Header));

        // As a warning, the table also appears in the terminal, which leaves out ordinary information.
        EngineLog.Warning("dataStr = " + text);
        var isSaved = FileManage.WriteString(FileManage.PathFormat(effectPath + ".csv"), text);
        if (isSaved) initEffectData();
        errorTxt.Value = isSaved ? "保存成功!" : "保存失败!";
    }

    /// <summary>Shows the buttons again, and says that the first effect has reached its event or its end.</summary>
    public void EffectComplete(EEventEffectType kind)
    {
        errorTxt.Value += $"{kind}事件执行成功！\n";
        btnCont.SetActive(true);
    }

    protected override void OnStarted()
    {
        // In the game, the boot object sets the host of the routines.
        SceneConstant.routineHost = Owner.Add<GameCoroutine>();
        initEffectData();
    }

    private void Play(List<MEffect> effects)
    {
        var x = 0f;
        foreach (var (index, effect) in effects.Index())
        {
            // An effect with the first one's position code is shown at the place of the effect before it, any other beside that.
            if (effect.effectPos != effects[0].effectPos) x += Sidestep;
            EffectAvatar.CreateEffectAvatar(effect, new Vector3(x, 0, 0), effCont, index == 0 ? Report : null);
        }

        // The buttons are hidden until the first effect reports its event or its end. If it reports neither, they stay visible.
        var isReportExpected = effects is [var first, ..] && EffectAvatar.Reports(first);
        btnCont.SetActive(!isReportExpected);
    }

    private void Report(EEventEffectType kind)
    {
        // An effect also reports its end when the whole scene is destroyed. Then this component is gone too.
        if (this != null) EffectComplete(kind);
    }

    private void ClearStage()
    {
        // An effect without a life time doesn't end by itself.
        effCont.GetAllInTree<EffectAvatar>().ForEach(avatar => avatar.DestroyNow());
        errorTxt.Value = "";
    }
}
