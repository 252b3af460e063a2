namespace Yorunami.Client;

// The end of a request, and the asker's steps that follow it. The class Asking explains these steps.
public abstract partial class ServiceAPI
{
    private bool isGranted;

    internal event Action? WhenGranted, WhenRefused;

    /// <summary>Raised when the reply has been read, whatever it says, or when no reply can come any more.</summary>
    internal event Action? WhenEnded;

    /// <summary>Raised for every reply, before anything else reads it, and even if the asker is gone.</summary>
    internal event Action<ResponseModel>? Answered;

    /// <summary>The reply's code. It is null if no reply has come, or if the reply couldn't be read.</summary>
    public string? Code { get; private set; }

    protected bool HasStepWhenGranted => WhenGranted is not null;

    /// <inheritdoc cref="Asker.IsSeen"/>
    protected bool IsAskerSeen => Asker is null or { IsSeen: true };

    protected internal void Grant(ResponseModel responseModel)
    {
        SuccessCallBack(responseModel);
        GoOn();
    }

    protected void GoOn()
    {
        isGranted = true;
        Run(ref WhenGranted);
    }

    /// <summary>
    /// Runs the asker's step for a refused request. Override it if something has to follow even if the asker is gone.
    /// </summary>
    protected virtual void Refuse() => Run(ref WhenRefused);

    /// <summary>
    /// Tells the player in the given words that the request was refused, and then calls <see cref="Refuse"/>. If the reason is
    /// a full disk, the message says that instead, because the player can do something about it.
    /// </summary>
    protected void RefuseWith(string text) =>
        MessageBoxManage.ShowOneBtnPopup(Code == ApiInfoCode.DiskFull ? LanguageManager.Get(Code) : text, Refuse);

    protected override void OnUnanswered() => Run(ref WhenEnded);

    // Removes the steps before they run, so that none runs twice.
    private void Run(ref Action? steps)
    {
        var due = steps;
        steps = null;
        if (Asker is not { IsGone: true }) due?.Invoke();
    }
}
