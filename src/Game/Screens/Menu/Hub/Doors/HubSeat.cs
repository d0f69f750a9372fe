namespace Tumbleway.Game;

/// <summary>
/// A place round the hero. It is made for one door, or for a tray: a small sheet with several, which the button of the place opens. As long as
/// there is only one, that button looks like it and leads through it.
/// </summary>
public sealed class HubSeat : Component
{
    /// <summary>The doors in a tray are larger than the places round the hero.</summary>
    private const float DoorScale = 1.35f;

    private const float RestingScale = 0.84f;

    public HubPlace Place;

    /// <summary>A place that is made for one door has neither of the two.</summary>
    public SceneObject? TrayButton;

    public SceneObject? Tray;

    /// <summary>The height of a tray with one line of doors, and what each further line adds.</summary>
    public Vector2 TrayHeights;

    /// <summary>The width of a tray with one to four doors in a line.</summary>
    public Vector4 TrayWidths;

    private readonly List<HubDoor> doors = [];
    private ButtonFace? face;

    private static int DoorsPerLine => WideLayer.IsRoomy ? 4 : 3;

    public IEnumerable<HubDoor> OpenDoors => doors.Where(door => door.Owner.Active);

    /// <summary>Since it was drawn, something has come due by the clock alone.</summary>
    public bool IsOutdated => doors.Exists(door => door.HadNews != door.HasNews);

    public bool HasNews => OpenDoors.Any(door => door.HadNews);

    /// <summary>What stands in the place: the button of its tray, or its one door.</summary>
    private SceneObject? Button => TrayButton ?? OpenDoors.FirstOrDefault()?.Owner;

    /// <summary>A sheet with a single button would be a press for nothing.</summary>
    private HubDoor? OnlyDoor => OpenDoors.ToList() is [var only] ? only : null;

    private SceneObject TraySheet => Tray!.Child("Panel")!;

    public void Hang(HubDoor door)
    {
        doors.Add(door);
        door.Owner.SetParent(TrayButton is null ? Owner : TraySheet.Child("Doors")!, keepWorldPose: false);
        door.Owner.Layout().Size = Owner.Layout().Size;
        door.Owner.LocalScale = new(TrayButton is null ? 1 : DoorScale);
        door.Owner.Require<Button>().Clicked.Add(static () => UIMain.instance.OrNull()?.Guide.NoteGiftsSeen());
    }

    public void Redraw()
    {
        var hasNewcomer = false;
        foreach (var door in doors)
        {
            var wasThere = door.Owner.Active;
            door.Owner.Active = UIMain.IsPastFirstLesson && Unfolding.Has(door.Owner.Name) && door.IsThere;
            if (door.Owner.Active)
            {
                door.Dress();
            }
            hasNewcomer |= door.Owner.Active && !wasThere && Unfolding.HasJustBrought(door.Owner.Name);
            door.HadNews = door.HasNews;
            door.Owner.Child("RedPoint")?.Active = door.HadNews;
            door.Owner.Child("Film")?.Active = door.ShowsFilm;
            door.Owner.Child("Bargain")?.Active = !door.HadNews && door.HasBargain;
            door.Owner.Get<Group>()?.Grey = door.IsGrey;
        }

        // What the player has known longest comes first, so that newcomers push nothing aside.
        var shown = OpenDoors.OrderBy(static door => Unfolding.GamesFor(door.Owner.Name)).ToList();
        Owner.Active = shown.Count > 0;
        if (TrayButton is not null)
        {
            TrayButton.Active = shown.Count > 0;
            TraySheet.Layout().Size = new(
                TrayWidths[Math.Clamp(shown.Count, 1, DoorsPerLine) - 1],
                TrayHeights.X + (shown.Count - 1) / DoorsPerLine * TrayHeights.Y);

            // Without a gift the keys begin at what asks for nothing, or else at what only shows a video.
            var open = shown.FindAll(static door => !door.IsGrey && !door.IsTooDear);
            var first = open.Find(static door => !door.AsksForVideo) ?? open.FirstOrDefault();
            foreach (var (index, door) in shown.Index())
            {
                door.Owner.SiblingIndex = index;
                var button = door.Owner.Require<Button>();
                button.IsMain = door == first;
                Tell(button, door);
            }
            Tell(TrayButton.Require<Button>(), OnlyDoor);
            face ??= ButtonFace.Of(TrayButton);

            // One door has moving pictures, which only that has room for.
            (OnlyDoor is { } only && ButtonFace.Of(only.Owner) is { Picture: not null } doorFace ? doorFace : face).PutOn(TrayButton);
            TrayButton.Child("Film")?.Active = !HasNews
                && shown.TrueForAll(static door => door.IsForVideos) && shown.Exists(static door => door.ShowsFilm);

            // What was taken from an open tray may have been the last thing in it.
            Tray!.Active &= TrayButton.Active;
        }
        if (hasNewcomer && Button?.Get<PopIn>() is { } arrival)
        {
            arrival.Play();
            this.CallAfter(arrival.Delay, PlayArrival);
        }
    }

    /// <summary>The point of the place itself. Beside the hero a place without one steps back. Those in a tray show whatever waits there.</summary>
    public void ShowPoint(bool isCalling)
    {
        if (Button is { } button)
        {
            button.Child("RedPoint")?.Active = isCalling;
            button.Layout().Size = Owner.Layout().Size * (isCalling || Place is HubPlace.Title or HubPlace.Upgrades or HubPlace.Map ? 1 : RestingScale);
        }
    }

    /// <summary>What has to be pressed next to get through that door: itself, or first the button of its tray.</summary>
    public SceneObject StepTo(HubDoor door) => TrayButton is not null && !Tray!.Active ? TrayButton : door.Owner;

    public bool IsOneStepTo(HubDoor door) => StepTo(door) == door.Owner || OnlyDoor == door;

    public void OnClickTray()
    {
        if (OnlyDoor is { } door)
        {
            door.Owner.Require<Button>().Press();
            return;
        }

        // It went when there was nothing to wish for.
        TraySheet.Child("Wish")?.Active = true;
        Tray!.Active = true;
        Redraw();
        UIManager.instance.Tips.EndNews();
        UIMain.instance!.Guide.NoteGiftsSeen();
        UIMain.instance.Guide.OnRefreshTutorial();
    }

    /// <param name="door">Null for a button that only opens the tray.</param>
    private static void Tell(Button button, HubDoor? door)
    {
        var toll = door is null ? Toll.Free : door.HadNews ? Toll.Gift : door.ShowsFilm ? Toll.Wish : Toll.Free;
        if (button.Toll != toll)
        {
            button.Tell(toll);
        }
    }

    private static void PlayArrival() => MusicManager.PlayVaried("pop");

    /// <summary>What one knows a button by.</summary>
    private sealed record ButtonFace(string Name, Sprite? Picture, string Ramp)
    {
        public static ButtonFace Of(SceneObject button) =>
            new(NameOn(button).Text, PictureOn(button).Sprite, button.Require<Image>().Ramp);

        public void PutOn(SceneObject button)
        {
            (NameOn(button).Text, PictureOn(button).Sprite, button.Require<Image>().Ramp) = (Name, Picture, Ramp);
            PictureOn(button).Ramp = Ramp;
        }

        private static Label NameOn(SceneObject button) => button.Child("Text")!.Require<Label>();

        private static Image PictureOn(SceneObject button) => button.Child("Icon")!.Require<Image>();
    }
}
