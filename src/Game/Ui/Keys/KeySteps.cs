namespace Tumbleway.Game;

/// <summary>Moves the keys from button to button, and turns the pages of a screen.</summary>
internal sealed class KeySteps(KeyPlace place)
{
    /// <summary>Tab begins where the keys stand by themselves, and goes round from there.</summary>
    public void Round()
    {
        var buttons = KeyMap.Buttons().FindAll(static button => KeyPager.PlaceOf(button) == button);
        place.GoTo(place.Button is null || buttons.Count == 0
            ? place.First(buttons) ?? buttons.FirstOrDefault()
            : buttons[(buttons.IndexOf(place.Button) + 1) % buttons.Count]);
    }

    /// <param name="signed">That arrow is drawn on it.</param>
    public void Step(Vector2 direction, Button? signed)
    {
        var buttons = KeyMap.Buttons();
        var before = place.Button ?? place.First(buttons);
        var next = signed is not null && KeyPager.PlaceOf(signed) is var goal && goal != before ? goal
            : before is not null ? KeyMap.Neighbour(before, buttons, direction)
            : KeyChoices.AnswerTowards(buttons, direction) ?? buttons.FirstOrDefault();
        if (next is not null && next == before && direction.X != 0 && KeyMap.TurnsPage(next, buttons)
            && KeyPager.Arrow(buttons, toRight: direction.X > 0) is { } arrow)
        {
            TurnPage(arrow);
            return;
        }
        place.GoTo(next);
        KeyMap.Reveal(next, isLast: next == before, direction);
    }

    private void TurnPage(Button arrow)
    {
        if (KeyMap.Pages is { } pages)
        {
            pages.Turn(arrow.Toll == Toll.Next);
        }
        else
        {
            arrow.Press();
        }
        place.GoTo(KeyPager.PlaceOf(arrow));
    }
}
