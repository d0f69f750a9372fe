namespace Tumbleway.Engine;

/// <summary>The ways to find objects and components from an object. Searches by name also see inactive objects.</summary>
public static class Lookup
{
    extension(SceneObject self)
    {
        /// <summary>A child by name, or a deeper object by a path such as "Viewport/Content".</summary>
        public SceneObject? Child(ReadOnlySpan<char> path)
        {
            var slash = path.IndexOf('/');
            var name = slash < 0 ? path : path[..slash];
            foreach (var child in self.Children)
            {
                if (name.SequenceEqual(child.Name) && (slash < 0 ? child : child.Child(path[(slash + 1)..])) is { } found)
                {
                    return found;
                }
            }
            return null;
        }

        /// <summary>The first object of that name below this one, depth first.</summary>
        public SceneObject? Descendant(string name)
        {
            foreach (var child in self.Children)
            {
                if ((child.Name == name ? child : child.Descendant(name)) is { } found)
                {
                    return found;
                }
            }
            return null;
        }

        /// <summary>This object or the least deep one below it that has the name.</summary>
        public SceneObject? Nearest(string name)
        {
            var queue = new Queue<SceneObject>([self]);
            while (queue.TryDequeue(out var next))
            {
                if (next.Name == name)
                {
                    return next;
                }
                foreach (var child in next.Children)
                {
                    queue.Enqueue(child);
                }
            }
            return null;
        }

        /// <summary>This object and all below it, depth first.</summary>
        public IEnumerable<SceneObject> Tree()
        {
            var ahead = new Stack<SceneObject>([self]);
            while (ahead.TryPop(out var next))
            {
                yield return next;
                for (var i = next.Children.Count - 1; i >= 0; i--)
                {
                    ahead.Push(next.Children[i]);
                }
            }
        }

        /// <summary>The first component on this object or below it, depth first.</summary>
        public T? GetInChildren<T>(bool includeInactive = false) where T : class
        {
            if (self.Get<T>() is { } own)
            {
                return own;
            }
            foreach (var child in self.Children)
            {
                if ((includeInactive || child.Active) && child.GetInChildren<T>(includeInactive) is { } found)
                {
                    return found;
                }
            }
            return null;
        }

        /// <summary>All components on this object and below it, added to <paramref name="into"/> or to a new list.</summary>
        public List<T> GetAllInChildren<T>(bool includeInactive = false, List<T>? into = null) where T : class
        {
            into ??= [];
            foreach (var component in self.Components)
            {
                if (component is T match)
                {
                    into.Add(match);
                }
            }
            foreach (var child in self.Children)
            {
                if (includeInactive || child.Active)
                {
                    child.GetAllInChildren(includeInactive, into);
                }
            }
            return into;
        }

        /// <summary>The first component on this object or below it that is like that.</summary>
        public T? FindInChildren<T>(Predicate<T> isLikeThat) where T : class
        {
            foreach (var component in self.Components)
            {
                if (component is T match && isLikeThat(match))
                {
                    return match;
                }
            }
            foreach (var child in self.Children)
            {
                if (child.Active && child.FindInChildren(isLikeThat) is { } found)
                {
                    return found;
                }
            }
            return null;
        }

        /// <summary>The first component on this object or above it.</summary>
        public T? GetInParents<T>() where T : class => self.Get<T>() ?? self.Parent?.GetInParents<T>();
    }

    /// <summary>Null for a destroyed object, so that a kept reference can be used with <c>?.</c>.</summary>
    public static SceneObject? OrNull(this SceneObject? kept) => kept is { Exists: true } ? kept : null;

    public static T? OrNull<T>(this T? kept) where T : Component => kept is { Exists: true } ? kept : null;
}
