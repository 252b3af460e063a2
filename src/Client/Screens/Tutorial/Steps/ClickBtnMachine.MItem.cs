namespace Yorunami.Client;

public sealed partial class ClickBtnMachine
{
    /// <summary>
    /// A step of a guide. It waits for an event and then for a moment. After that it plays a scene, asks the player for a
    /// press, or shows a ring around something.
    /// </summary>
    public sealed partial class MItem : IDisposable
    {
        private Action? end;
        private bool isWaiting;

        public MItem() { }

        /// <summary>A step that plays a story scene.</summary>
        /// <param name="stage">Has no effect. It only tells this constructor from others.</param>
        public MItem(string stageStr, bool stage) => this.stageStr = stageStr;

        /// <param name="btnPath">The path of the control to press, or the label of the scene.</param>
        public MItem(string btnPath, float timedely, string eventStr, Func<EngineEvent, bool>? eventCheck, bool isStage)
        {
            this.btnPath = btnPath;
            timeDelay = timedely;
            this.eventStr = eventStr;
            this.eventCheck = eventCheck;
            if (isStage) stageStr = btnPath;
        }

        public bool AwaitsScreen
        {
            get
            {
                if (!isWaiting) return false;
                return eventStr is EngineEventType.OnChangeViewEnd
                    || globalEvent is GlobalEventType.OnChangeViewEnd or GlobalEventType.OnViewShow;
            }
        }

        private static TutorialView View => TutorialViewController.Inst.ShowTutorialView();

        public void Start(Action end)
        {
            this.end = end;
            if (isSikpCheck?.Invoke() == true)
            {
                End();
                return;
            }

            initDo?.Invoke();
            isWaiting = true;
            if (eventStr != "") EngineEventManager.GetInstance().AddEventListener(eventStr, Check);
            else if (globalEvent is not null) GlobalEvent.inst.AddEvent(globalEvent, GlobalCheck);
            else Act();
        }

        public void Check(EngineEvent ee)
        {
            if (eventCheck?.Invoke(ee) == false) return;
            EngineEventManager.GetInstance().RemoveEventListener(eventStr, Check);
            Act();
        }

        public void GlobalCheck(object?[] ee)
        {
            if (globalEventCheck?.Invoke(ee) == false) return;
            GlobalEvent.inst.RemoveEvent(globalEvent!, GlobalCheck);
            Act();
        }

        public void Act()
        {
            isWaiting = false;
            if (timeDelay == 0) Act1();
            else TimeDelay.inst.AddTimeScale(Act1, timeDelay);
        }

        public void Act1()
        {
            onCheckOkDo?.Invoke();
            if (stageStr != "") NovraManager.Instance.start(stageStr, End);
            else if (btnPath != "") AskForPress();
            else if (flashPath != "") Flash();
            else EndByItself();
        }

        public void End()
        {
            call?.Invoke();
            end?.Invoke();
        }

        /// <summary>
        /// Stops the step, and no other step follows. If a scene is playing, the action of <see cref="SetClickEndCall"/> is still
        /// done after it.
        /// </summary>
        public void Dispose()
        {
            end = null;
            TimeDelay.inst.Remove(Act1);
            if (eventStr != "") EngineEventManager.GetInstance().RemoveEventListener(eventStr, Check);
            else if (globalEvent is not null) GlobalEvent.inst.RemoveEvent(globalEvent, GlobalCheck);
        }

        public override string ToString() => $"{btnPath} {eventStr} {stageStr} {globalEvent}";

        private void AskForPress()
        {
            var view = View.ShowMaskBtnAndFinger(btnPath, End, btnRot, btnOffset.X, btnOffset.Y, autoHide, cloneBtn).Say(word);

            // The player sees the control either as a picture above the dark mask or through a hole in the mask.
            if (!cloneBtn) view.LightSpot();
            if (isWayOut) view.AcceptBackKey();
            addBtnDo?.Invoke();
        }

        private void Flash()
        {
            var view = View;
            if (TutorialView.Find(flashPath) is { } spot) view.ShowCircalEffect(spot, flashOffset.X, flashOffset.Y);
            TimeDelay.inst.Add(EndFlash, flashTime, isRunTime: true);

            void EndFlash()
            {
                if (view == null) return;
                var isInSight = view.circalEffect.Owner.IsActive;
                view.HideFingerAndCircal();

                // If the ring couldn't be seen, its object isn't there, and the guide mustn't go on to speak of it. So the guide
                // stays at this step, until TutorialWatchdog notices that it is stuck.
                if (isInSight) EndByItself();
            }
        }

        private void EndByItself()
        {
            if (!isHandOk) End();
        }
    }
}
