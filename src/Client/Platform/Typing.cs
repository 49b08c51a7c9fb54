using Quellmark.Engine;

namespace Quellmark.Client.Platform;

/// <summary>
/// Puts back into one order what the window tells in two: the keys that went down since the last frame, and the letters that were
/// written. On a slow machine that may be a whole name, with its corrections and the enter key.
/// </summary>
public static class Typing
{
    /// <param name="control">The key that makes shortcuts of letters, when it was down already; else 0.</param>
    public static IEnumerable<InputEvent> Order(IReadOnlyList<int> keys, IReadOnlyList<int> letters, int control)
    {
        // A shortcut writes nothing: as many keys as have no letter were pressed with the control key, from its first on.
        int shortcuts = Math.Max(0, keys.Count(Writes) - letters.Count), written = 0;

        // Letters may be too many to tell: of a key that was held, or of keys for which the window had no room in a very long frame. But
        // who has just pressed the control key means a shortcut with the next one.
        bool isMeant = false;

        foreach (int key in keys)
        {
            if (!Writes(key))
            {
                yield return new(InputKind.KeyDown, Code: key);

                if (key is Keys.LeftControl or Keys.RightControl or Keys.LeftCommand or Keys.RightCommand)
                    (control, isMeant) = (key, true);

                continue;
            }

            bool isShortcut = control != 0 && (isMeant || shortcuts > 0);
            isMeant = false;

            if (isShortcut)
            {
                shortcuts--;
            }
            else if (control != 0 && written < letters.Count)
            {
                // It writes again, so that key was let go meanwhile.
                yield return new(InputKind.KeyUp, Code: control);
                control = 0;
            }

            yield return new(InputKind.KeyDown, Code: key);

            if (!isShortcut && written < letters.Count)
                yield return new(InputKind.Letter, Code: letters[written++]);
        }

        // Some letters need no key of their own, or one that went down earlier.
        for (; written < letters.Count; written++)
            yield return new(InputKind.Letter, Code: letters[written]);
    }

    private static bool Writes(int key) => key is >= Keys.Space and < Keys.Escape or >= Keys.Keypad0 and <= Keys.KeypadAdd;
}
