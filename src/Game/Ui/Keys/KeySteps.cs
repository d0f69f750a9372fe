namespace Tumbleway.Game;

/// <summary>Moves the keys from button to button, and turns the pages of a screen.</summary>
internal sealed class KeySteps(KeyPlace place)
{
    /// <summary>Tab begins where the keys stand by themselves, and goes round from there.</summary>
    public void Round()
    {
        var buttons = KeyMap.Buttons();
        place.GoTo(place.Button is null || buttons.Count == 0
            ? place.First(buttons) ?? buttons.FirstOrDefault()
            : buttons[(buttons.IndexOf(place.Button) + 1) % buttons.Count]);
    }

    public void Step(Vector2 direction)
    {
        var buttons = KeyMap.Buttons();
        var before = place.Button ?? place.First(buttons);
        var next = before is null ? buttons.FirstOrDefault() : Next(before, buttons, direction);
        if (direction.X != 0 && TurnPage(KeyMap.PageArrow(buttons, toRight: direction.X > 0), next, toRight: direction.X > 0))
        {
            return;
        }
        place.GoTo(next, before is null || next == before ? null : (before, -direction));
        KeyMap.Reveal(next, isLast: next == before, direction);
    }

    private Button Next(Button before, List<Button> buttons, Vector2 direction)
    {
        if (place.WayBack is var (origin, back) && back == direction && buttons.Contains(origin))
        {
            return origin;
        }
        if (place.Guide(buttons) is { } guide && guide.Arrow == direction)
        {
            return guide.Goal;
        }
        var next = KeyMap.Neighbour(before, buttons, direction);
        return next == before && direction.Y != 0 && !place.IsChosen && KeyMap.Pages is not null ? KeyMap.Beside(next, buttons) ?? next : next;
    }

    /// <summary>
    /// Left and right turn pages until up, down or Tab has moved the keys, and afterwards at the two arrows for it and on the way to one
    /// of them. The keys then stand at what the new page has for them, as Enter would only turn on at an arrow.
    /// </summary>
    private bool TurnPage(Button? arrow, Button? next, bool toRight)
    {
        var isAtArrow = place.Button is { } button && arrow is not null && (next == arrow || KeyMap.TurnsPages(button));
        if (!isAtArrow && (place.IsChosen || KeyMap.Pages is null))
        {
            return false;
        }
        if (KeyMap.Pages is { } pages)
        {
            pages.Turn(toRight);
            place.BeginAnew(KeyChoices.WayOn(KeyMap.Buttons()) is null ? arrow : null);
        }
        else
        {
            arrow!.Press();
            place.GoTo(arrow);
        }
        return true;
    }
}
