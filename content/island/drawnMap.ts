/**
 * The island as the player sees it, drawn in letters. Two neighbours in a line are two cells beside each other on the
 * screen; the lines between them hold the cells that touch both.
 */

/**
 * Which place a cell belongs to: a letter of `places`, a capital one on the upper plateau. Blanks are sea, figures are
 * waters with a name.
 */
export const LAND = `




                                                     Y Y
                                                    Y Y Y
     z     Z Z                                       Y Y Y
    z Z   Z Z Z                                       Y Y Y
       Z Z Z Z                                         Y Y Y
      Z Z Z Z                                 T T T T   Y Y Y
       Z Z                           r r     T T T T T   Y Y
      Z Z                           r r r   S T T T T T   Y
                                   r r r s S T T T t T T
                        O Q q       r r s S S T T t t T
               p       O Q Q q     r r r S S S T t t T
              p P     O Q Q Q q     r r s S S S t t
             p P P   O O Q Q Q q   r r r s S S s t
            p p P O O O Q Q Q q r r r r s s s s s
             p P P O O O Q Q q q r r r r s s s s
            p p P O O O O q q q r r r r s s s s
             p P P O O O q q q q r r     s s
            p p P O O O o q q q r
             p p P O O o o q m h
            p p p o O o o m m h h                 K
             p p n n o o m m 2 h           3     K K
            p p n n n o m m   H H H i       3   K K K
             n n n n n m m M   H H I i     3 3 K K K L
              n n n n n m M   H H H I i     3 k K K K L
               n n n n m m M M H H H i i     k k K K L L
                n n n m m m M H H H i i i   3 k k K L L L
                 n n n m m m h H H h i i i     k k L L L L
                  n n m m m m h h h i i i     k j j L L L
                   n n m m m h h h h i i       j j j L L
                        m m m h h h i i i     j j j L L
                         1   h h h i i i     j j j j L
                        1 1   h h h i i     j j j j J
                       1 1 1     h d d     d j j j J
                        1 1       d d     d d j j
                         1         d     d d e e
                          b     c c d d d d e e e
                         b b   c c c d d d d e e e
                        a b b b c c c d d d e e e
     x                 a a b b b c c c d d e e e       w
      x               a a b b b c c c d d d e e       w w
     x               a a a b b b c c c f f e e       w w w
      x x             a a a b b b c c f f f e         w     w
       x x X         a a a b b b c c f f f f e       w w   w
      x x X X         a a b b b g g f f f f e         w     w
       x x X X         a a b b g g g f f f f           w w w
        x X X X         a a   g g g g f f f             w w w
           X X               g g g g g                   w w
                              g g g g                 U   w w
                             g g g g g             u U U   w
                              g g g g             u U U U
                               g g g             u U U U
                                g g             u u U U
                                 g               u u U
                                                  u U
                                                   U

                       V V
                      V V       v
                       V V     v v
                      V V V v v
                       V V v v
                        V V v v
                           V v








`;

/**
 * The unit or ornament on each cell. Letters and digits are explained by the cell's place. `+` marks the other cells of
 * a large thing, `@` the middle of the place, where its fog shows its price. Marks at sea are floating ornaments.
 */
export const THINGS = `



                                  W
                                                     c +
                  D                             i   r u Y
     c     T +         t                             r + x
    c c   T D +           r                           u @ x
       . @ t +                                         . x .
      . . t t                                 + 1 1 +   . . .
       . .             i             d s     c Y b C +   . .
      . .                           d . .   c + a b + r   .
                                   . a a x c c a @ . m r
    w                   x a +       c a x + t . 1 . . u
               s       x a C +     c y . G + m . . . m
          i   x +     m c c + d     @ y . + t m . x
             x G +   x m t . d 2   . . 1 . @ T . x
            x . + . u s . t @ . x s . 1 x . . . a
             . a 1 x y b . . . b x . . 1 . . . a
            . . a 1 y . b . . b x u b . . 1 b .     r
             . @ 1 1 @ . . . 1 2 x b     1 b               S
            . . b a 1 c . 3 1 1 .
       i     s . b a c . . 3 1 +
            . r . . a . . a r T Y                 t
             T r . . . s a r   +                 1 y         p
            y y + 1 . . s s   e t e .           1 f y
             . C + 1 2 . b a   t + b T         1 @ + +
              t + @ 1 b b @   c C + b d       . f C + Y
               . 3 a b d . . 1 c + 1 . d     e . c + + e
  r             3 2 a d + . . . @ 1 . u s     e . c 1 h e
                 d . c G + . . . 1 . . . 1     . . 1 @ h g
                  d c . + y . . . . . @ 2     . + . f 1 .
           S       . . x x c . . . x e 1       G + . u g
                        x c y v b x e 2 c     3 + . f T
                             v b w y e c     . 3 s . T       t
                    d         . . w y s     . . @ 2 x
   S                             . 1 .     s 1 1 s x
                D           d l   . 1     . v 1 2
                                   1     . v x .
            c             .     1 k . 2 F w . x +
                         . .   1 s v s @ . w . G +
                        . . 1 . 1 . v 2 3 w v w +
     .                 . . 1 . 2 s . . 3 k v @ w       .
      .               . h . . 2 w @ . . . k s t       . T
     T               . h . . @ . w w . . 2 1 v       c T T
      T t       L     . @ . 1 . . w w . 2 w l         c     .
       c t t         . h . . 3 . . . 1 . w w l       1 c   .
      c r @ +         . . . 3 . r + 1 R @ s 1         1     .
       r . 1 Y         . . . . t t Y 1 m s c           q @ .
        . 1 + .         . .   2 c + . m . c             q . r
           . .               3 2 . . .                   . r
                              3 . w b                 +   r s
                     b       . D @ w b             T T Y   s
                              . 1 w b             s T + .
                               1 . .       d     s c @ .
                                1 .             c . . 1
                                 .               c . 1       r
                    t                 t           r r
             r                                     r

                       + .
    p                 . Y       t
                       + .     t t     S
                      . c @ . .
                       . c . 1                   D       W
                r       c T 1 1
                           T 1

                                           p






`;

/**
 * Height of the first line above the middle of the map, in half cells, and distance of the first column to the left of
 * cell (0, 0).
 */
export const TOP = 37;
/**
 * Together with `TOP` it fixes where both drawings lie on the map: x + y is `LEFT` plus the
 * column, x - y is `TOP` minus the line, both counted from 0. A line added at the top of the
 * drawings needs a `TOP` higher by one, a column added at the left a `LEFT` lower by one;
 * otherwise the marks fall between cells and `composeLevel` throws an error. A shift by two passes
 * that test but moves the island against the camera's section and the barrel's cell. `LAND` and
 * `THINGS` share these values, so edit them in step.
 */
export const LEFT = 50;
